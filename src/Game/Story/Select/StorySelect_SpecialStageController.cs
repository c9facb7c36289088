using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Story;

/// <summary>The special stories, on a shelf of their own. They are free and open to everybody.</summary>
public sealed class StorySelect_SpecialStageController : StorySelectBase
{
    private const string SpoilerStory = "SS7";
    private const string End = "8_25";

    public Node goSpecialStoryContent = null!;          // set by the scene file

    private List<StorySpecialCellView> _cells = [];

    public List<StoryChapterTitle> List_StoryChapterTitle { get; private set; } = [];

    /// <summary>The special stories that the player can still read, as "〈大暑怕冷〉〈包子懸案〉", two in a line: in a longer line a popup would break a title.</summary>
    public static string UnreadTitles => string.Join('\n', StageDataManager.StorySelect_SpecialChapters
        .Where(story => Progress.GetStorySpecialStageRelease(story.StoryNo) != 2 && !IsTooEarly(story.StoryNo))
        .Select(story => $"〈{story.Title}〉").Chunk(2).Select(line => string.Concat(line)));

    public void Show_SpecialStage(List<StoryChapterTitle> stories)
    {
        List_StoryChapterTitle = stories;
        goSpecialStoryContent.Active = true;
        foreach (StoryChapterTitle story in stories.Where(story => Progress.GetStorySpecialStageRelease(story.StoryNo) == 0))
            Progress.SetStorySpecialStageRelease(story.StoryNo, 1, sync: false);
        Create_SpecialStage(stories);
        AWS_APIManager.AWS_APIManagerInstance?.UpdateUserKeyValueData(PPKey.string_SpecialStage, null);
    }

    public void Create_SpecialStage(List<StoryChapterTitle> stories)
    {
        if (_cells.Count == 0)
            _cells = goSpecialStoryContent.GetAllBelow<StorySpecialCellView>();
        foreach ((StorySpecialCellView cell, StoryChapterTitle story) in _cells.Zip(stories))
        {
            cell.SetCell(story);
            cell.btnMain.Clicked += () => OnCellClick_SpecialStory(story.StoryNo);
        }
    }

    public void OnCellClick_SpecialStory(string story)
    {
        if (!StageBundles.IsWritten(story))
        {
            AppScene.instance?.ShowOverflowNotice(SM_StorySelect.Get_UIText("Stage_ToCome"));
            PlaySound("cancel");
            return;
        }
        if (Progress.GetStorySpecialStageRelease(story) is not (1 or 2))
            return;
        PPManager.SetString(PPKey.string_FocusStoryNo, story, autoSync: true);
        OnClick_SS_Info(story);
    }

    public void OnClick_SS_Info(string story)
    {
        string title = List_StoryChapterTitle.Find(row => row.StoryNo == story)?.Title ?? "";
        string body = SM_StorySelect.Get_UIText("Popup_SS_Info").Replace("%A", title, StringComparison.Ordinal);
        if (story == SpoilerStory)
            body += $"\n\n{SM_StorySelect.Get_UIText("Popup_SS_Attention")}";
        PlaySound("button");
        GC_PopupController.ShowPopupText(Popup.S, GlobalText.Text_Info_Title, body, GlobalText.Text_btn_cancel, SM_StorySelect.Get_UIText("Btn_Read"),
            (PopupCallback button) =>
            {
                if (button == PopupCallback.Button1)
                    Start_SpecialStory(story);
                else
                    GC_PopupController.PopupClose();
            });
    }

    public static void Start_SpecialStory(string story)
    {
        GlobalGameSetting.Current_Stage = story;
        SceneLoadManager.Instance?.LoadScene(SceneName.StoryGame);
    }

    /// <summary>For developers: simulates that a story was read to its end, or left in the middle.</summary>
    [FromContent]
    public void Debug_ClearConfirmation(string story) => GC_PopupController.ShowPopupText(Popup.M, "デバッグPOPUP",
        $" {story}を最後まで読んだ場合の挙動を確認するときは「YES」\n 中断した場合の挙動を確認するときは「NO」を選択", "NO", "YES", (PopupCallback button) =>
        {
            GC_PopupController.PopupClose(isAll: true);
            if (button != PopupCallback.Button1)
            {
                Progress.Interruption_SpecialStory(story);
                return;
            }
            Progress.SetStorySpecialStageRelease(story, 2, sync: true);
            SceneLoadManager.Instance?.RefreshThisScene();
        });

    private static bool IsTooEarly(string story) => story == SpoilerStory && Progress.GetStatusOfStage(End) != enumStageStatus.Clear;
}
