using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Chooses where the pictures and sounds of this run come from.</summary>
public sealed class AB_Selector_Manager : Component
{
    public const string SAVEKEY_Current_Selector = "AB_Selector";

    // Set by the template
    public Toggle Toggle_S3_Release = null!;
    public Toggle Toggle_S3_Debug = null!;
    public Toggle Toggle_StreamingAsset = null!;
    public Toggle Toggle_DropboxLocal = null!;
    public Text Now = null!;

    /// <summary>
    /// The index is the number that is saved. Index 0, for when none is saved, is the same as 2. The last one takes pictures from a writer's own folder.
    /// </summary>
    private (Toggle Toggle, AssetbundleLocation Bundles, ResourcesRegion Pictures)[] Sources =>
    [
        (Toggle_S3_Debug, AssetbundleLocation.S3_Sandbox, ResourcesRegion.SystemSetting),
        (Toggle_S3_Release, AssetbundleLocation.S3_Release, ResourcesRegion.SystemSetting),
        (Toggle_S3_Debug, AssetbundleLocation.S3_Sandbox, ResourcesRegion.SystemSetting),
        (Toggle_StreamingAsset, AssetbundleLocation.StreamingAsset, ResourcesRegion.SystemSetting),
        (Toggle_DropboxLocal, AssetbundleLocation.StreamingAsset, ResourcesRegion.Dropbox),
    ];

    [FromContent]
    public void ToggleValueChanged(Node toggle)
    {
        int number = Array.FindLastIndex(Sources, source => source.Toggle.Node == toggle);
        if (number < 0 || !Sources[number].Toggle.IsOn)
            return;
        if (Sources[number].Pictures == ResourcesRegion.Dropbox && GlobalGameSetting.ResourcesInLocalDropboxPath == "")
        {
            AppScene.instance?.ShowOverflowNotice("這台電腦上沒有這樣的資料夾");
            ShowChosen();
            return;
        }
        PPManager.SetInt(SAVEKEY_Current_Selector, number, autoSync: true);
        RunSettings.Apply(new Dictionary<string, string> { ["Bundles"] = $"{Sources[number].Bundles}", ["LoadingRegion"] = $"{Sources[number].Pictures}" });
        ShowNow();
    }

    protected override void OnStart()
    {
        ShowChosen();
        ShowNow();
    }

    private void ShowChosen()
    {
        int number = PPManager.GetInt(SAVEKEY_Current_Selector);
        if (number >= 0 && number < Sources.Length)
            Sources[number].Toggle.SetWithoutNotice(true);
    }

    /// <summary>Shows which source this run uses. A choice from an earlier run has no effect until it is tapped again.</summary>
    private void ShowNow()
    {
        Toggle? used = Array.Find(Sources, source => (source.Bundles, source.Pictures) == (AssetBundleBase.Location, GlobalGameSetting.LoadingRegion)).Toggle;
        Now.Value = used is null ? "" : $"這一次用的：{used.Node.Part<Text>("Text").Value}";
    }
}
