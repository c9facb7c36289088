namespace Game.Debug;

/// <summary>Its node is there for whoever draws a scene, and gone before anybody plays it.</summary>
public class DebugObj : Component
{
    public bool ViewMode;

    protected override void OnCreated() => Node.Destroy();
}

/// <inheritdoc/>
public sealed class DebugObj_forPC : DebugObj;
