namespace Engine;

public sealed partial class World
{
    private void ChangeScene()
    {
        if (Scenes.Current.Next is { } name)
            ChangeScene(Scenes.Current, name);
    }

    private void ChangeScene(Scenes.State scenes, string name)
    {
        scenes.Next = null;
        DestroyNow(Scene);
        Input.DropAll();
        Taps.ForgetBlocks();
        string left = scenes.Active;
        if (left != "")
            Notify(scenes.Unloaded, left, nameof(Scenes.Unloaded));
        scenes.Active = name;
        Screen.Fit();
        Guard(() => Template.Scene(name).Fill(Scene), $"Opening the scene {name}");
        Notify(scenes.Loaded, name, nameof(Scenes.Loaded));
    }

    private static void Notify(Action<string>? listeners, string scene, string what)
    {
        foreach (Action<string> listener in Delegate.EnumerateInvocationList(listeners))
            Guard(() => listener(scene), $"{what} {scene}");
    }
}
