using Game.App;
using Game.Framework;

namespace Game.Story;

/// <summary>The four lamps. One lights up for each time somebody was spared the light.</summary>
public sealed class PopUp_StageSelectEndFlag : ExtendedBehaviour
{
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
        Image[] lamps = [ImageStarON1, ImageStarON2, ImageStarON3, ImageStarON4];
        foreach ((Image lamp, string flag) in lamps.Zip(json_StoryEndFlag.Names))
            lamp.Alpha = progress.GetEndFlagStatus(flag) ? 1f : 0f;
        ChapterTitle.Active = progress.KnowsOfTurnedLamps;
        Text_Lock.Active = !progress.KnowsOfTurnedLamps;
    }
}
