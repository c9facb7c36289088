using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>
/// The loading scene. It frees what the old scene has used, checks the network and the time, lets the next scene prepare itself, downloads its bundles, and
/// opens it. If anything fails, it returns to a scene where the player can continue.
/// </summary>
public abstract partial class SM_LoadBase : SceneBaseManager
{
    // Set by the scene file
    public Image img_Bg = null!;
    public bool fromInitApp;

    private readonly List<string> _assetbundles = [];

    /// <summary>Called by a preparation to add the bundles that its stage or room needs.</summary>
    public void AddAssetbundleTag(params IEnumerable<string> names) => _assetbundles.AddRange(names);

    /// <summary>Opens the next scene. If another one has been requested meanwhile, that is loaded from the beginning instead.</summary>
    public static void MoveNextScene(int fadeOutSeconds)
    {
        if (SceneLoadManager.Instance is { isSceneLoading: false } loader)
            loader.LoadScene_NextScene(fadeOutSeconds);
    }

    public override void EventsAfterSceneLoadCompletion()
    {
        AppScene.Features?.BeginDay();
        if (GlobalAssetbundleSetting.LoadFromLocal())
            MoveNextScene(0);
        else
            Run(ServerWait.Cancellable(this, Prepare(SceneLoadManager.Instance!.GetNextSceneName()), TurnBack));
    }

    /// <summary>Prepares the next scene before its bundles are downloaded.</summary>
    protected virtual IEnumerator CustomizeSceneConditions(SceneName target)
    {
        yield return null;
    }

    protected virtual IEnumerator DownloadCompleteEvent(SceneName target)
    {
        yield return null;
    }

    protected override void OnCreated()
    {
        img_Bg.Alpha = 0f;
        AppScene.instance?.InitCanvasCamera();
        if (!PPManager.isPauseEs3Save)
            return;
        PPManager.isPauseEs3Save = false;
        PPManager.Es3PauseDataBackup();
    }

    protected override void OnStart()
    {
        AppScene.HeaderMng?.SetHeaderEnable(false);
        AppScene.instance?.ShowNowLoadingView(background: false);
    }

    private IEnumerator Prepare(SceneName target)
    {
        AssetBundleDownloader bundles = AssetBundleDownloader.Instance!;
        bundles.UnloadSAFE();
        CachesText.CachesText_Clear();
        _assetbundles.Clear();
        yield return null;
        if (target == SceneName.Title)
        {
            MoveNextScene(0);
            yield break;
        }
        if (!fromInitApp)
            yield return WaitForInternetAndNTPtime();
        bool hasTable = false;
        yield return bundles.EnsureTable(isLoaded => hasTable = isLoaded);
        if (!hasTable)
        {
            ShowError(GlobalText.Text_DBError_ConnectionErr);
            yield break;
        }
        if (TableAsset.Load<LoadSceneSO>("AppCommonSceneSO") is { } common)
        {
            if (bundles.SelectABLoadType != AssetbundleLocation.StreamingAsset)
                bundles.AddAlwaysLoadAssetbundle(common.List_Assetbundle);
            AddAssetbundleTag(common.List_Assetbundle);
        }
        if (TableAsset.Load<LoadSceneSO>($"{target}SceneSO") is { } scene)
        {
            GlobalGameSetting.List_CSV = scene.List_CSV;
            AddAssetbundleTag(scene.List_Assetbundle);
        }
        yield return CustomizeSceneConditions(target);
        yield return Download([.. _assetbundles.Where(name => name != "").Distinct()], target);
    }

    /// <summary>Called when the player does not want to wait any longer, or when the preparation has failed.</summary>
    private void TurnBack()
    {
        AppScene.instance!.HideLoadingView(ref _view);
        BackToPreviousScene();
    }

    /// <summary>Returns to a scene where the player can continue, after a refusal or a failure.</summary>
    private static void BackToPreviousScene()
    {
        SceneLoadManager loader = SceneLoadManager.Instance!;
        SceneName before = loader.GetBeforeSceneName();
        SceneName back = before switch
        {
            SceneName.Title or SceneName.CampaignBonus => SceneName.Title,
            _ when AppScene.Features is not { IsLobbyOpen: true } => SceneName.Title,
            SceneName.StorySelect => SceneName.StorySelect,
            _ => SceneName.Home,
        };
        // The pending scene cannot be requested again, and it has just failed.
        loader.LoadScene(back == loader.GetNextSceneName() ? SceneName.Title : back);
    }
}
