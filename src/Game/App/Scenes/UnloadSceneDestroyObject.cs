namespace Game.App;

/// <summary>Goes with the next scene that closes, whichever it is.</summary>
public sealed class UnloadSceneDestroyObject : Component
{
    protected override void OnCreated() => Scenes.Unloaded += End;

    protected override void OnDestroyed() => Scenes.Unloaded -= End;

    private void End(string scene) => Node.Destroy();
}
