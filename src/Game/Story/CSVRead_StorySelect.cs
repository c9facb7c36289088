using Game.App;

namespace Game.Story;

public sealed class CSVRead_StorySelect : CSVReadBase<SM_StorySelect>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("storyselect", "StorySelect_ChapterTitle"),
        ("storyselect", "StorySelect_PopupUI"),
    ];
}
