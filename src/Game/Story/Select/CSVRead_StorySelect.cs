using Game.App;

namespace Game.Story;

public sealed partial class CSVRead_StorySelect : CSVReadBase<SM_StorySelect>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("storyselect", "StorySelect_UI"),
        ("storyselect", "StorySelect_PopupUI"),
        ("storyselect", "StorySelect_ShareReward"),
        ("tutorial", "Tutorial_TapGame"),
        ("home", "Zuv_Home_Character"),
        ("home", "Zuv_Home_Background"),
    ];

    protected override void CSVReadEndAction()
    {
        SceneManager?.Load_StorySelectDictionary();
        base.CSVReadEndAction();
    }
}
