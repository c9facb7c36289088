using Game.Framework;

namespace Game.App;

/// <summary>Switches full screen on and off. The player does so with F11, the back key or the options; his choice is saved for the next start.</summary>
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
