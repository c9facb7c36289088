using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>The base class of the game's components, with access to everything that the whole game shares.</summary>
public abstract partial class ExtendedBehaviour : WaitBehaviour
{
    public static PopupController GC_PopupController => AppScene.Popup!;

    public static FadeMng GC_Fade => AppScene.Fade!;

    public static AppScene GC_AppScene => AppScene.instance!;

    /// <summary>Plays a sound of the interface: "open", "close", "ok", "cancel", "button", "tab".</summary>
    public static void PlaySound(string name) => AudioManager.PlaySound(name);
}

/// <summary>A component with access to the manager of its scene.</summary>
public abstract class ExtendedBehaviour<T> : ExtendedBehaviour where T : Component
{
    private T? _sceneManager;

    public T SceneManager => (_sceneManager = _sceneManager.Exists() ? _sceneManager : Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<T>())!;
}
