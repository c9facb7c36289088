using Game.Framework;

namespace Game.Debug;

/// <summary>From where the pictures and sounds of this run come.</summary>
public sealed class AB_Selector_Manager : Component
{
    public const string SAVEKEY_Current_Selector = "AB_Selector";

    // Set by the template
    public Toggle Toggle_S3_Release = null!;
    public Toggle Toggle_S3_Debug = null!;
    public Toggle Toggle_StreamingAsset = null!;
    public Toggle Toggle_DropboxLocal = null!;

    /// <summary>By the saved number; without any the second is meant.</summary>
    private (Toggle Toggle, AssetbundleLocation Location)[] Sources =>
    [
        (Toggle_S3_Debug, AssetbundleLocation.S3_Sandbox),
        (Toggle_S3_Release, AssetbundleLocation.S3_Release),
        (Toggle_S3_Debug, AssetbundleLocation.S3_Sandbox),
        (Toggle_StreamingAsset, AssetbundleLocation.StreamingAsset),
        (Toggle_DropboxLocal, AssetbundleLocation.Editor),
    ];

    [FromContent]
    public void ToggleValueChanged(Node toggle)
    {
        int number = Array.FindLastIndex(Sources, source => source.Toggle.Node == toggle);
        if (number < 0 || !Sources[number].Toggle.IsOn)
            return;
        PPManager.SetInt(SAVEKEY_Current_Selector, number, autoSync: true);
        RunSettings.Apply(new Dictionary<string, string> { ["Bundles"] = Sources[number].Location.ToString() });
    }

    protected override void OnStart()
    {
        int number = PPManager.GetInt(SAVEKEY_Current_Selector);
        if (number >= 0 && number < Sources.Length)
            Sources[number].Toggle.SetWithoutNotice(true);
    }
}
