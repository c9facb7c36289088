namespace Engine;

public sealed partial class World
{
    private void ChangeScene()
    {
        Scenes.State scenes = Scenes.Current;
        if (scenes.Next is not { } name)
            return;
        scenes.Next = null;
        DestroyNow(Scene);
        string left = scenes.Active;
        if (left != "")
            Guard(() => scenes.Unloaded?.Invoke(left), "Scene unloaded");
        scenes.Active = name;
        Screen.Fit();
        Guard(() => Template.Scene(name).Fill(Scene), $"Opening the scene {name}");
        Guard(() => scenes.Loaded?.Invoke(name), "Scene loaded");
    }
}
