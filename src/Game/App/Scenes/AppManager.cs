using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>Applies the start-up settings once, and then sets the flag that the first scene waits for.</summary>
public sealed partial class AppManager : ExtendedBehaviour
{
    private const int DefaultFrameRate = 60;
    private const int HighestFrameRate = 1000;

    private static readonly Singleton<AppManager> One = new();
    private static readonly PerWorld<bool> IsReady = new();
    private static readonly PerWorld<bool> RunsFast = new();

    public static AppManager? instance => One.Instance;

    /// <summary>True while the player holds a finger on the dialogue box to fast-forward the story.</summary>
    public static bool bFastFlg { get => RunsFast.Value; set => RunsFast.Value = value; }

    public static bool AppManagerInitOK => IsReady.Value;

    /// <summary>The steps are independent: if one fails, that is logged, and the game starts anyway.</summary>
    public static void InitAppData()
    {
        Try(() => GlobalData.PlayPlatform = enumPlayPlatform.PC, "the platform");
        Try(InitPrefs.LoadInitPrefsALLData, "the first-run defaults");
        Try(SetVolumes, "the volumes");
        Try(() => GlobalData.isVAIVEMode = PPManager.GetBool(PPKey.bool_Option_bVAIVE_Value), "the vibration");
        Try(() => Device.Current.IsFullScreen = PPManager.GetInt(PPKey.int_Setting_ScreenQuality) == 1, "the window");
        Try(TurnScreen, "the screen's direction");
        IsReady.Value = true;
    }

    protected override void OnCreated() => One.Claim(this);

    protected override void OnStart()
    {
        IsReady.Value = false;
        Try(SetFrameRate, "the frame rate");
        InitAppData();
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
            PPManager.KeepPausedWrites();
    }

    /// <summary>With a rate of 0 the window would wait forever for its next frame.</summary>
    private static void SetFrameRate()
    {
        int rate = PPManager.GetInt(PPKey.int_Setting_FPS, DefaultFrameRate);
        Device.Current.FrameRate = rate is > 0 and <= HighestFrameRate ? rate : DefaultFrameRate;
    }

    private static void Try(Action step, string what)
    {
        try
        {
            step();
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"Setting up {what}");
        }
    }

    /// <summary>Sets the orientation that the player has chosen; otherwise the device decides.</summary>
    private static void TurnScreen()
    {
        if ((Orientation)PPManager.GetInt(PPKey.int_Option_iScreenFixation) is not Orientation.Automatic and var chosen)
            Device.Current.Turn(chosen);
    }

    private static void SetVolumes()
    {
        if (AudioManager.AudioManagerInstance is not { } sound)
            return;
        sound.setBGMVolume(PPManager.GetFloat(PPKey.float_Option_fBGM_Value));
        sound.setSEVolume(PPManager.GetFloat(PPKey.float_Option_fSE_Value));
        sound.setVOICEVolume(PPManager.GetFloat(PPKey.float_Option_fVOICE_Value));
    }
}
