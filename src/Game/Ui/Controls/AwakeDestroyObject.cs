namespace Game.Ui;

/// <summary>Removes its node at the start: that one only helps whoever makes the scene.</summary>
public sealed class AwakeDestroyObject : Component
{
    public bool isAwakeDestroy = true;

    protected override void OnCreated()
    {
        if (isAwakeDestroy)
            Node.Destroy();
    }
}
