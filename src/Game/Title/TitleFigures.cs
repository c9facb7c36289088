using Game.Story;

namespace Game.Title;

/// <summary>Has the pair that the title will show made ready, while the first scene is still black.</summary>
public sealed class TitleFigures : Component
{
    protected override void OnStart()
    {
        int title = StageDataManager.Instance?.GetTitleStillInfo() ?? 0;
        foreach (string figure in title > 0 ? TitleAnimation.PairOf(title) : [])        // the first pair stands in the scene's file
            Template.Of(figure).Prepare();
    }
}
