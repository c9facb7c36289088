using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Tests;

/// <summary>Whatever happens at the same time, and in whatever order: in the end the player is in a scene and can continue.</summary>
public sealed class SceneStormTests : GameOnServers
{
    private const int Happenings = 25;
    private const string Read = "get-user-key-value-data";
    private const string Write = "update-user-key-value-data";

    private static readonly SceneName[] Targets =
        [SceneName.Title, SceneName.Home, SceneName.Shop, SceneName.Mission, SceneName.Gallery, SceneName.MiniGame, SceneName.StorySelect, SceneName.StoryGame];

    private static readonly float[] Fades = [0f, 0.1f, 0.5f];
    private static readonly string[] Moods = ["ok", "fail", "late 3"];

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, 12)];

    private static SceneLoadManager Loader => SceneLoadManager.Instance!;

    private static bool IsCalm => Taps.Enabled && Scenes.Active != "Load" && Loader is { isSceneLoading: false } && Loader.GetNextSceneName() == SceneName.None
        && !AppScene.instance!.isEnableLodingView && !AppScene.Popup!.isPopupShowing && !AppScene.Fade!.C_fI.Node.Active;

    [Theory]
    [MemberData(nameof(Seeds))]
    public void EveryWayLeadsSomewhere(int seed)
    {
        var chance = new Random(seed);
        List<string> story = [];
        GlobalGameSetting.Current_Stage = "1_1";
        NewPlayer();
        GoToTitle();
        string[] bundles = TakeBundlesFromHost();
        (string What, Action Do)[] kinds =
        [
            ("go", () => Loader.LoadScene(Any(Targets), Any(Fades))),
            ("go", () => Loader.LoadScene(Any(Targets), Any(Fades))),
            ("go", () => Loader.LoadScene(Any(Targets), Any(Fades))),
            ("again", Loader.RefreshThisScene),
            ("back", GoBack),
            ("network", () => Network.IsCut = !Network.IsCut),
            ("time", () => Servers.SetFault("time", Any(Moods))),
            ("linkage", () => Servers.SetFault(Read, Any(Moods))),
            ("save", Save),
            ("new day", () => PPManager.SetDataTime(PPKey.string_LoginBonus_DateReceived, new DateTime(2026, 6, 20, 23, 0, 0))),
            ("window", ShowWindowAgain),
            ("fade", () => ExtendedBehaviour.HideNowLoadingView(Any(Fades))),
            ("key", PressBackKey),
            ("answer", Answer),
            ("menu", OpenMenu),
            ("host", () => Array.ForEach(chance.GetItems(bundles, 5), bundle => Servers.SetFault(bundle, Any(Moods)))),
            ("clear", () => AssetBundleDownloader.Instance!.AllAssetClearCache(_ => { })),
        ];
        for (int i = 0; i < Happenings; i++)
        {
            (string what, Action act) = Any(kinds);
            story.Add($"{Clock.Time:F2} {Scenes.Active}: {what}");
            act();
            Wait(chance.NextDouble() * chance.Next(3));
        }
        Network.IsCut = false;
        foreach (string call in (string[])["time", Read, Write, .. bundles])
            Servers.SetFault(call, "ok");
        if (AppScene.HeaderMng!.go_Popup_HomeMenu.Exists())
            Loader.LoadScene(SceneName.Home);           // the menu closes together with its scene
        for (int i = 0; i < 60 && !IsCalm; i++)
        {
            Answer();
            Wait(0.5);
        }
        Assert.True(IsCalm, $"{Scenes.Active}, next {Loader.GetNextSceneName()}\n{string.Join('\n', story)}");

        T Any<T>(T[] things) => things[chance.Next(things.Length)];

        void Save()
        {
            Servers.SetFault(Write, Any(Moods));
            PPManager.SetInt("int_Sample_Data", story.Count, autoSync: true);
        }
    }

    /// <summary>Puts all bundles on the host, from which the game then takes them. Returns their names.</summary>
    private string[] TakeBundlesFromHost()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(Assets.Folder, "bundles")))
            File.Copy(file, Path.Combine(Folder, Path.GetFileName(file)));
        AssetBundleDownloader downloader = AssetBundleDownloader.Instance!;
        downloader.SelectABLoadType = AssetbundleLocation.S3_Release;
        Assert.True(Answer(downloader.GetAssetbundleVersion));
        Assert.True(Answer(downloader.GetCRCFromServer));
        return [.. downloader.GetListAssetbundleName()];
    }

    private static void OpenMenu()
    {
        if (Taps.Enabled && AppScene.HeaderMng!.Menu_btn_menu is { Node.ActiveInTree: true, Interactable: true })
            AppScene.HeaderMng.btn_menu_click(soundPlay: true);
    }

    private static void GoBack()
    {
        if (Targets.Contains(Loader.GetBeforeSceneName()))
            Loader.LoadScene_PreviousScene();
    }

    private static void ShowWindowAgain()
    {
        World.Current.Pause(true);
        World.Current.Pause(false);
    }

    private void PressBackKey()
    {
        Input.Key("Escape", isDown: true);
        Wait(0.05);
        Input.Key("Escape", isDown: false);
    }

    /// <summary>Presses the second button of the open popup, which tries again, or its only button.</summary>
    private static void Answer()
    {
        if (!Taps.Enabled || AppScene.Popup!.GetShowPopupObjct()?.Get<PopUp_Common>() is not { } popup || popup.Node.Get<Group>() is not { Interactable: true })
            return;
        if (popup.GetUIButton(PopupBtnIndex.Btn1).Node.ActiveInTree)
            popup.Btn_Click_Event((int)PopupBtnIndex.Btn1);
        else
            popup.PressCloseButton();
    }
}
