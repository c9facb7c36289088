namespace Game.Ui;

/// <summary>Removes its node at the start: it only helps while the scene is being made.</summary>
public sealed class AwakeDestroyObject : Component
{
    public bool isAwakeDestroy = true;

    protected override void OnCreated()
    {
        if (isAwakeDestroy)
            Node.Destroy();
    }
}
