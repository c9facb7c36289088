using Game.App;

namespace Game.Story;

public sealed class CSVRead_StorySelect : CSVReadBase<SM_StorySelect>
{
    /// <summary>Loads the sheets and leaves taps off: the scene switches them on when the player may act.</summary>
    public void CSVRead_StorySelect_tapoff() => TextLoaderCaches(CSVReadEndAction, CachesCSVData(), autoTapEnable: false);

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

    protected override void OnStart() => CSVRead_StorySelect_tapoff();
}
