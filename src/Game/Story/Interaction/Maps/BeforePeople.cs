namespace Game.Story;

/// <summary>Draws a layer of a place in front of the people there: a table, the edge of a tub. A close-up covers it like everything else.</summary>
public sealed class BeforePeople : Component
{
    private SM_StoryGame _story = null!;
    private WorldSprite _picture = null!;

    /// <summary>Its drawing order among the layers of the place.</summary>
    public int Order { get; private set; }

    public void Init(SM_StoryGame story, WorldSprite picture, int order) => (_story, _picture, Order) = (story, picture, order);

    protected override void OnLateUpdate(float delta)
    {
        bool isBefore = _story.SceneObjects.goPanel_SubCharacter.Children.Count > 0 && _story.BackgroundController.ActiveZoomName == "";
        _picture.SortingLayer = isBefore ? SortingLayer.CanvasMain : SortingLayer.Background;
        _picture.Order = isBefore ? Order + StandingRules.Layer : Order;
    }
}
