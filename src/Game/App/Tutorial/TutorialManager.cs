using System.Collections;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.App;

/// <summary>
/// Explains how a feature is used: pages with pictures, shown automatically once, and later whenever the player asks. It also owns the overlay of
/// <see cref="TutorialNavi"/>.
/// </summary>
public static partial class TutorialManager
{
    /// <summary>The saved state of a step-by-step lesson that has ended.</summary>
    public const int TUTORIAL_END_INDEX = 99;

    private const string Sheet = "AppHelp_HowtoPlay";

    /// <summary>Each feature has its own digit in the saved record, in this order.</summary>
    private static readonly string[] Keys = ["assist_tutorial", "gacha_tutorial", "stage_tutorial", "works_tutorial"];

    private static readonly PerWorld<TutorialNavi?> Navi = new();

    public static TutorialNavi? tutorialNavi => Navi.Value.Exists() ? Navi.Value : null;

    public static bool isTutorialComplete(string tutorialKey) => GetTutorialPPData()[SelectTutorialIndex(tutorialKey)] == '1';

    /// <summary>An unknown key returns 0.</summary>
    public static int SelectTutorialIndex(string key) => Math.Max(0, Array.IndexOf(Keys, key));

    /// <summary>The saved record: a digit for each feature, which is 1 once it was explained.</summary>
    public static string GetTutorialPPData() => PPManager.GetString(PPKey.string_AppTutorial_Complete).PadRight(Keys.Length, '0');

    /// <summary>Opens the pages that explain a feature.</summary>
    /// <param name="complete">If true, the player can close it on any page, even the first time.</param>
    public static void TutorialPopup(string tutorialKey, Action? closed = null, bool complete = false) =>
        Background.Run(Explain(tutorialKey, closed, complete));

    public static void CreateTutorialNavi()
    {
        TutorialNavi navi = Template.Of("TutorialNavi").Create(AppScene.Popup!.GetObject_CanvasPopup).Get<TutorialNavi>()!;
        navi.Node.Stretch();
        navi.Node.Add<FlexibleUICanvas>(own => own.Panels = [navi.Node]);
        Navi.Value = navi;
    }

    public static void DeleteTutorialNavi()
    {
        tutorialNavi?.Node.Destroy();
        Navi.Value = null;
    }

    private static IEnumerator Explain(string key, Action? closed, bool complete)
    {
        bool isOver = false;
        yield return ServerWait.For(Download(BundleOf(key), () => isOver = true));
        if (!isOver)
        {
            closed?.Invoke();                           // the player does not want it now
            yield break;
        }
        List<AppHelp_HowtoPlay> pages = TextLoader.Load<AppHelp_HowtoPlay>("apphelp", Sheet).FindAll(page => page.Key.StartsWith(key, StringComparison.Ordinal));
        if (pages.Count > 0)
        {
            CreateTutorialPopup(key, pages, closed, complete);
            yield break;
        }
        Log.Content(Sheet, $"there is no page \"{key}\"");
        closed?.Invoke();
    }

    /// <summary>If the pictures cannot be downloaded, the pages are shown without them.</summary>
    private static IEnumerator Download(string bundle, Action then)
    {
        yield return Waits.For(done => TextLoader.Caches("apphelp", Sheet, done));
        yield return BundleDownload.Run([bundle], null, _ => then());
    }

    private static string BundleOf(string key) => $"tutorial_popup_{key.Split('_')[0]}";

    private static void CreateTutorialPopup(string key, List<AppHelp_HowtoPlay> pages, Action? closed, bool complete)
    {
        PopUp_Common window = AppScene.Popup!.ShowPopupText(Popup.L, pages[0].Title, "", "btn_close");
        window.GetTransform_AllField.SetActive("ImageAndText", true);
        bool isComplete = complete || isTutorialComplete(key);
        Remember(key);
        Sprite?[] pictures = [.. pages.Select(page => AssetBundleLoader.Load<Sprite>(BundleOf(key), $"Tutorial/{BundleOf(key)}/{page.Key}"))];
        dotManager dots = window.Node.Part<dotManager>("Fields/dotArea");
        dots.InitDotOb(pages.Count);
        int now = 1;
        Show();
        if (pages.Count > 1)
            window.NewPopupCallBack((button, _) => Leaf(button), PopupCloseMode.Manual, skip: true);
        window.Button_BackgroundCloseinteractable = false;
        window.RunAfterCloseAnimationEnds = closed;

        void Leaf(PopupCallback button)
        {
            if (button == PopupCallback.ButtonClose)
                AppScene.Popup!.PopupClose(isAll: true);
            if (button is not (PopupCallback.ArrowRight or PopupCallback.ArrowLeft))
                return;
            now += button == PopupCallback.ArrowRight ? 1 : -1;
            dots.changePage(now);
            window.TapReaction(true);
            Show();
        }

        void Show()
        {
            AppHelp_HowtoPlay page = pages[now - 1];
            isComplete |= now == pages.Count;
            window.SetText_Header(page.Title);
            Node fields = window.GetTransform_AllField;
            Image picture = fields.Part<Image>("ImageAndText/Image");
            picture.Sprite = pictures[now - 1];
            picture.Node.Active = picture.Sprite is not null;
            fields.Part("ImageAndText/Text").SetText(page.Detail);
            window.SetBtn_Enable(PopupBtnIndex.ArrowLeft, now > 1);
            window.SetBtn_Enable(PopupBtnIndex.ArrowRight, now < pages.Count);
            window.SetBtn_Enable(PopupBtnIndex.BtnClose, isComplete);
        }
    }

    private static void Remember(string key)
    {
        char[] seen = GetTutorialPPData().ToCharArray();
        seen[SelectTutorialIndex(key)] = '1';
        PPManager.SetString(PPKey.string_AppTutorial_Complete, new string(seen), autoSave: true, autoSync: true);
    }

    /// <summary>One page. Its key starts with that of its feature, and is also the name of its picture.</summary>
    public sealed class AppHelp_HowtoPlay
    {
        public string Key { get; set; } = "";

        public string Title { get; set; } = "";

        public string Detail { get; set; } = "";
    }
}
