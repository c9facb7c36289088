using System.Numerics;
using Game.App;

namespace Game.Story;

/// <summary>Measures the scale of the story's pictures on the main canvas: its node has their size in the scene file, and is destroyed after that.</summary>
public sealed class ScaleGetObj : ExtendedBehaviour<SM_StoryGame>
{
    protected override void OnStart()
    {
        Node.SetParent(SceneManager.SceneObject.CanvasMain, keepWorldPlace: true);
        SceneManager.fMainScale = Node.Scale.X;
        SceneManager.StillController.StillPanel.Scale = new Vector2(Node.Scale.X);
        Node.Destroy();
    }
}

/// <summary>The same for the canvas of the interface.</summary>
public sealed class ScaleGetObjToUI : ExtendedBehaviour<SM_StoryGame>
{
    protected override void OnStart()
    {
        Node.SetParent(SceneManager.SceneObject.CanvasUI, keepWorldPlace: true);
        SceneManager.fMainToUIScale = Node.Scale.X;
        Node.Destroy();
    }
}
