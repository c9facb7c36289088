using Game.Framework;

namespace Game.App;

/// <summary>Whether the game fills the screen. The player says so by F11, the back key or the options, and finds it the same at the next start.</summary>
public sealed class FullScreen : Component
{
    private const string Key = "F11";

    public static bool IsOn
    {
        get => Device.Current.IsFullScreen;
        set
        {
            Device.Current.IsFullScreen = value;
            PPManager.SetInt(PPKey.int_Setting_ScreenQuality, value ? 1 : 0, autoSave: true);
        }
    }

    protected override void OnUpdate(float delta)
    {
        if (Input.KeyDown(Key))
            IsOn ^= true;
    }
}
