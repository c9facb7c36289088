using System.Numerics;
using Game.App;

namespace Game.Story;

/// <summary>Stands in the scene as large as the story's pictures are to be, measures what that means on the main canvas, and goes.</summary>
public sealed class ScaleGetObj : ExtendedBehaviour<SM_StoryGame>
{
    protected override void OnStart()
    {
        Node.SetParent(SceneManager.SceneObject.CanvasMain, keepPlaceOnScreen: true);
        SceneManager.fMainScale = Node.Scale.X;
        SceneManager.StillController.StillPanel.Scale = new Vector2(Node.Scale.X);
        Node.Destroy();
    }
}

/// <summary>The same for what stands on the canvas of the interface.</summary>
public sealed class ScaleGetObjToUI : ExtendedBehaviour<SM_StoryGame>
{
    protected override void OnStart()
    {
        Node.SetParent(SceneManager.SceneObject.CanvasUI, keepPlaceOnScreen: true);
        SceneManager.fMainToUIScale = Node.Scale.X;
        Node.Destroy();
    }
}
