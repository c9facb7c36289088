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
            Guard(() => scenes.Unloaded?.Invoke(left), "Scene unloaded");
        scenes.Active = name;
        Screen.Fit();
        Guard(() => Template.Scene(name).Fill(Scene), $"Opening the scene {name}");
        Guard(() => scenes.Loaded?.Invoke(name), "Scene loaded");
    }
}
