using Game.App;

namespace Game.Story;

public sealed class CSVRead_StoryGame : CSVReadBase<SM_StoryGame>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() => [("storyselect", "StorySelect_PopupUI")];
}
