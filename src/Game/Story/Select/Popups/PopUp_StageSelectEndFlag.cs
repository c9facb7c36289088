using Game.App;
using Game.Framework;

namespace Game.Story;

/// <summary>Four lamps, lit for each time somebody was spared the light.</summary>
public sealed class PopUp_StageSelectEndFlag : ExtendedBehaviour
{
    private const string FirstLamp = "save_osoto_4_43";

    // Set by the template
    public Image ImageStarON1 = null!;
    public Image ImageStarON2 = null!;
    public Image ImageStarON3 = null!;
    public Image ImageStarON4 = null!;
    public Node ChapterTitle = null!;
    public Node Text_Lock = null!;

    public static void Open(string title) =>
        GC_PopupController.ShowPopupTemplate(Popup.M, title, Template.Of("PopUp_StageSelectEndFlag"), GlobalText.Text_btn_close, PopupCloseMode.AutoSingle)
            .TemplateObject!.Get<PopUp_StageSelectEndFlag>()!.UpdateData();

    public void UpdateData()
    {
        StageDataManager progress = StageDataManager.Instance!;
        foreach ((Image lamp, string flag) in new[]
        {
            (ImageStarON1, FirstLamp), (ImageStarON2, "save_osoto_5_31"), (ImageStarON3, "save_osoto_7_24"), (ImageStarON4, "save_osoto_8_6"),
        })
        {
            lamp.Alpha = progress.GetEndFlagStatus(flag) ? 1f : 0f;
        }
        bool isTold = progress.GetStatusOfStage("4_43") == enumStageStatus.Clear || progress.GetEndFlagStatus(FirstLamp);
        ChapterTitle.Active = isTold;
        Text_Lock.Active = !isTold;
    }
}
