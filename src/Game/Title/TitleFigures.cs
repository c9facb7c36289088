using Game.Story;

namespace Game.Title;

/// <summary>Loads the people on the title during the first scene, which is black.</summary>
public sealed class TitleFigures : Component
{
    protected override void OnStart()
    {
        int title = StageDataManager.Instance?.GetTitleStillInfo() ?? 0;
        foreach (string figure in title > 0 ? TitleAnimation.PairOf(title) : [])        // the first two are in the scene's file
            Template.Of(figure).Prepare();
    }
}
