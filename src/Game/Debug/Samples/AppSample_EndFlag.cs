using Game.App;
using Game.Story;

namespace Game.Debug;

/// <summary>How a stage has ended: noted down first, and it holds once the player has seen it.</summary>
public sealed class AppSample_EndFlag : ExtendedBehaviour
{
    private const string Flag = "save_osoto_4_43";

    [FromContent]
    public void Sample_ShowEndFlagAnim(bool status)
    {
        StageDataManager stages = StageDataManager.Instance!;
        stages.SetEndFlag(Flag, status);
        stages.EndFlagValue_Swap(Flag);
        GC_PopupController.ShowPopupTemplate(Popup.M, Flag, Template.Of("PopUp_StageSelectEndFlag"), "btn_close", PopupCloseMode.AutoSingle)
            .TemplateObject!.Get<PopUp_StageSelectEndFlag>()!.UpdateData();
    }
}
