namespace Game.Ui;

/// <summary>Its node only helps whoever makes the scene: it is gone before the player could see it.</summary>
public sealed class AwakeDestroyObject : Component
{
    public bool isAwakeDestroy = true;

    protected override void OnCreated()
    {
        if (isAwakeDestroy)
            Node.Destroy();
    }
}
