// These members work, but the game itself does not call them.

using System.Collections;
using System.Numerics;
using Game.Framework;
using Game.Ui;

namespace Game.App;

public sealed partial class AppManager
{
    public EventManager GC_EventManager => Get<EventManager>()!;
}

public sealed partial class AppScene
{
    public static CircleWipeController? CircleWipe => instance?._circleWipe;

    public Node Get_goCanvasPopup => goCanvasPopup;

    public Node Get_goCanvasEffect => goCanvasEffect;
}

public sealed partial class CameraAspectController
{
    /// <summary>The part of a window of this size that the picture uses, as fractions of the window.</summary>
    public Rect calcAspect(float width, float height)
    {
        float tooWide = width / height / (x_aspect_MAX / y_aspect_MAX);
        float tooHigh = height / width / (y_aspect_MIN / x_aspect_MIN);
        var used = new Vector2(tooWide > 1f ? 1f / tooWide : 1f, tooHigh > 1f ? 1f / tooHigh : 1f);
        Vector2 corner = (Vector2.One - used) / 2f;
        return new Rect(corner, corner + used);
    }
}

public sealed partial class DOTw_ItemGet
{
    /// <summary>Jumps to the end of the opening and calls its callback.</summary>
    public void SkipAmOpen() => _opening?.Complete();

    public void SkipAmClose() => _closing?.Complete();

    public void ResetAnimationInitFlg() => _isPrepared = false;
}

public sealed partial class Exp_Reward
{
    private const float HeldFlightSeconds = 0.8f;
    private const float LongestHeldWait = 0.5f;

    public void PlayCompleteAnimation()
    {
        foreach (Node piece in Node.Children)
            Fly(piece, _end, HeldFlightSeconds).Delay(World.Current.Chance.NextSingle() * LongestHeldWait);
        isWaitCpmplete = false;
    }
}

public abstract partial class ExtendedBehaviour
{
    public static string Csv_Info_ChangeDay => GlobalText.Get_Common("Info_ChangeDay");

    public static string Csv_Info_DontInternet => GlobalText.Get_Common("Info_DontInternet");

    public void ShowPopup_Internet_BackTittle() => ShowPopup_RecursionInternetAndNTPtime(Csv_Info_ChangeDay, returnTitleOnly: true);

    /// <summary>Opens a scene immediately, without the loading scene and its clean-up.</summary>
    public static void LoadScene(string sceneName) => Scenes.Open(sceneName);

    public static void ReloadScene() => Scenes.Open(Scenes.Active);

    public static CameraMng GC_Camera => AppScene.Camera!;

    public static void TapEnable() => MainEventSystem.SetTaps(true);

    public static void TapDisable() => MainEventSystem.SetTaps(false);

    public void TapEnable(float seconds) => Wait(seconds, TapEnable);

    public void TapDisable(float seconds) => Wait(seconds, TapDisable);

    public void TextLoaderCaches(Action? action, (string Tag, string Sheet)[] cachesData, bool autoTapEnable) => TextLoaderCaches(() =>
    {
        action?.Invoke();
        if (autoTapEnable)
            TapEnable();
    }, cachesData);
}

public sealed partial class HeaderManager
{
    public Group GetCanvasGroup => cgHeader;
}

public sealed partial class NTPTime
{
    public static DateTime? NowTime => TrustedNow.Value;

    /// <summary>Shows "connecting" until the time is known, then calls the action.</summary>
    public static IEnumerator IE_WaitNTPEvent(Action? action)
    {
        bool shows = AppScene.instance is { isShowLoadingView: false };
        if (shows)
            AppScene.instance!.ShowConnectingView(background: false, black: false);
        try
        {
            while (TrustedNow.Value is null)
            {
                TryAgainAfterTimeout();
                yield return null;
            }
        }
        finally
        {
            if (shows)                                  // also if the waiting routine was stopped
                AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
        }
        action?.Invoke();
    }

    /// <summary>If all attempts are used up, which happens quickly while another request is running, starts them again.</summary>
    private static void TryAgainAfterTimeout()
    {
        if (Here.Value.Status == NTPStatus.Timeout)
            ReacquisitionOfNowTime();
    }
}

/// <summary>A panel that fades in and out, with a back button, and a line above and below.</summary>
public sealed class PanelPopupUIController : Component
{
    public Group cgPanel_PopupUI = null!;           // set by the scene file

    private Node Panel => cgPanel_PopupUI.Node;

    private Button Back => Panel.Part<Button>("btn_back");

    /// <summary>The action is called when the back button is pressed, but only once.</summary>
    public void PopupUIButton_Enable(bool enable, Action? action = null, float duration = 0.2f)
    {
        Back.Interactable = false;
        if (enable)
            Panel.Active = true;
        Panel.Fade(enable ? 0f : 1f, enable ? 1f : 0f, duration).OnDone(() =>
        {
            Back.Interactable = enable;
            if (enable)
                return;
            Panel.Active = false;
            PopupUIButton_LineEnable(true, true);
        });
        PopupUIButton_UpdateEvent(action, turnOffAfterClick: true);
    }

    public void PopupUIButton_UpdateEvent(Action? action, bool turnOffAfterClick)
    {
        Button back = Back;
        back.RemoveAllListeners();
        if (action is null)
            return;
        back.Clicked += action;
        if (turnOffAfterClick)
            back.Clicked += () => back.Interactable = false;
    }

    public void PopupUIButton_LineEnable(bool top, bool bottom)
    {
        Panel.Part("LineTop").Active = top;
        Panel.Part("LineButtom").Active = bottom;
    }
}

/// <summary>Makes an effect larger on wide screens, where it would look small.</summary>
public sealed class Particle_Scaler : ExtendedBehaviour<SceneBaseManager>
{
    public float fScale = 1.5f;

    protected override void OnEnabled()
    {
        if (FlexibleUI.TargetUIMode == UIMode.Phone)
            Node.Scale *= fScale;
    }
}

public sealed partial class Popup_ImageTag
{
    public void HideDescription()
    {
        foreach (Node cell in ScrollContent.Children)
            cell.Destroy();
    }
}

public sealed partial class PopupController
{
    private const float CustomOverlaySeconds = 0.2f;

    private Tween? _customOverlayFade;

    public Node GetObject_CanvasPopup_Back => goCanvasPopup_Back;

    public void ShowLastPopupIfHave() => Top?.AnimationPlay_OPEN(PopupAnimationMode.Play);

    public void PopupSetParent(enumTargetParentPanel panel)
    {
        if (Top is { } popup)
            PopupSetParent(popup.Node, panel);
    }

    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText,
        Action<PopupCallback, bool>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, "", body, closeText, "", callback, closeMode);

    public PopUp_Common ShowPopupText(PopupType type, string header, string body, string closeText, string text1, string text2, string text3,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, body, null, [closeText, text1, text2, text3], callback, isCloseAll);

    public PopUp_Common ShowPopupText(PopupType type, string header, string body, string closeText, string text1,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, body, null, [closeText, text1], callback, isCloseAll);

    public PopUp_Common ShowPopupTemplate(PopupType type, string header, Template body, string closeText, string text1, string text2, string text3,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, "", body, [closeText, text1, text2, text3], callback, isCloseAll);

    public PopUp_Common ShowPopupTemplate(PopupType type, string header, Template body, string closeText, string text1, string text2,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, "", body, [closeText, text1, text2], callback, isCloseAll);

    public PopUp_Common ShowPopupTemplate(PopupType type, string header, Template body, string closeText, string text1,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, "", body, [closeText, text1], callback, isCloseAll);

    public PopUp_Common ShowPopupTemplate(PopupType type, string header, Template body, string closeText, Action<PopupCallback>? callback,
        bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, "", body, [closeText], callback, isCloseAll);

    /// <summary>Shows a second overlay for custom popups, behind everything on the app object.</summary>
    public void ActiveOverlay(bool active)
    {
        if (!_customOverlay.Exists())
        {
            _customOverlay = MakeBelow(Template.Of("Popup/PopupOverlay"), Node);
            _customOverlay.Index = 0;
        }
        Node overlay = _customOverlay;
        if (active)
            overlay.Active = true;
        _customOverlayFade?.Kill();
        _customOverlayFade = overlay.FadeTo(active ? 1f : 0f, CustomOverlaySeconds).OnDone(() => overlay.Active = active);
        if (active || !isShowCustomPopup)
            PopupOverlayEnable(active, active);
    }

    private static Node MakeBelow(Template template, Node parent)
    {
        Node made = template.Create(parent);
        made.LocalPosition = Vector2.Zero;
        return made;
    }
}

public abstract partial class PopUpManager
{
    public void ButtonAll_InteractableChange(bool interactable)
    {
        foreach ((string path, _) in Buttons)
            Node.Find(path)?.Get<UIButton>()?.GreyedOut(!interactable, true, true, Grey);
    }

    public Node GetTransform_BodyField => Node.Part(BodyPath);

    public void SetTemplates_BodyField_Hide() => TemplateObject_SetEnable(false);
}

public abstract partial class SceneBaseManager
{
    private Dictionary<string, string>? _guideTexts;

    public Dictionary<string, string> DicText_GuideUI => _guideTexts ??= TextLoader.LoadToDictionary("home", "Home_Guide");

    public bool is_UIText_Loaded => true;

    public void Set_UIText_Via_Resource(string path) =>
        Merge(path, TextLoader.ParseFromTextAssetToDictionary(AssetBundleLoader.ResourceLoad<string>(path)!));

    public void Set_UIText_Via_Assetbundle(string bundle, string path) =>
        Merge($"{bundle}/{path}", TextLoader.ParseFromTextAssetToDictionary(AssetBundleLoader.Load<string>(bundle, path) ?? ""));

    public void Set_UIText(Dictionary<string, string> texts)
    {
        foreach ((string key, string text) in texts)
            _uiTexts[key] = text;
    }

    [FromContent]
    public void btn_PlayVideoTestPlay() => PlayVideo(enumPlayVideoName.Notice);
}

public sealed partial class SceneLoadManager
{
    public void LoadScene_PopupClose(SceneName target, float fadeTime)
    {
        GC_PopupController.PopupClose(isAll: true);
        LoadScene(target, fadeTime);
    }
}

public sealed partial class SceneMainObject
{
    private Camera? _cameraMain;
    private Camera? _cameraUI;
    private Camera? _cameraUIFront;

    public Camera? CameraMain => SceneCamera.Keep(ref _cameraMain, SceneCamera.Main);

    public Camera? CameraUI => SceneCamera.Keep(ref _cameraUI, SceneCamera.UI);

    public Camera? CameraUIFront => SceneCamera.Keep(ref _cameraUIFront, SceneCamera.UIFront);
}

/// <summary>Makes the button on its node open a popup, with texts from the scene or from web pages.</summary>
public sealed class UIButtonShowPopup : NetworkExtensions
{
    /// <summary>A built-in table whose texts are added to those of the scene.</summary>
    public string CSV_FileName = "";
    public string Header_UIText_Key = "";
    public string Body_UIText_Key = "";
    public string Header_UIText_URL = "";
    public string Body_UIText_URL = "";
    public bool IsCloseAll;
    public PopupType PopupSize;

    private SceneBaseManager? _sceneManager;

    private SceneBaseManager SceneManager => _sceneManager ??= Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SceneBaseManager>()!;

    protected override void OnStart()
    {
        if (CSV_FileName != "")
            SceneManager.Set_UIText_Via_Resource(CSV_FileName);
        Get<Button>()!.Clicked += Open;
    }

    private void Open()
    {
        PopUp_Common popup = ExtendedBehaviour.GC_PopupController.ShowPopup_Bass(PopupSize, TextOf(Header_UIText_Key), TextOf(Body_UIText_Key), null, ["btn_close"],
            _ => ExtendedBehaviour.GC_PopupController.PopupClose(IsCloseAll), isCloseAll: false);
        Fetch(Header_UIText_URL, popup, popup.SetText_Header);
        Fetch(Body_UIText_URL, popup, popup.SetText_BodyField);
    }

    private string TextOf(string key) => key == "" ? "" : SceneManager.Get_UIText(key);

    /// <summary>The player may have closed the popup before the page arrives.</summary>
    private void Fetch(string url, PopUp_Common popup, Action<string> show)
    {
        if (url == "")
            return;
        GetTextFromWeb(url, text =>
        {
            if (popup.Exists())
                show(text);
        });
    }
}

/// <summary>Removes its node when the next scene closes, whichever that is.</summary>
public sealed class UnloadSceneDestroyObject : Component
{
    protected override void OnCreated() => Scenes.Unloaded += End;

    protected override void OnDestroyed() => Scenes.Unloaded -= End;

    private void End(string scene) => Node.Destroy();
}

public sealed partial class VersionChecker
{
    public string _iOS_Check = "";
    public string _iOS_AppID = "";

    /// <summary>Reads the newest version from the store's lookup service.</summary>
    public IEnumerator VersionCheck_iOS()
    {
        DateTime? now = null;
        yield return TrustedNow.Read(time => now = time);
        string version = "";
        if (now is not null)
        {
            string address = NetworkExtensions.WithDate(_iOS_Check.Replace("{0}", _iOS_AppID, StringComparison.Ordinal), now.Value)
                .Replace("?date=", "&date=", StringComparison.Ordinal);
            using WebRequest request = WebRequest.Get(address);
            yield return request;
            AppLookupData? found = request.Error is null ? JsonRecord.Read<AppLookupData>(request.Text) : null;
            version = found is { resultCount: > 0, results.Length: > 0 } ? found.results[0].version : "";
        }
        ShowUpdatePopup(VersionComparative(version));
    }

    private sealed class AppLookupData
    {
        public int resultCount;
        public AppLookupResult[] results = [];
    }

    private sealed class AppLookupResult
    {
        public string version = "";
    }
}

public partial class VideoPlayManager
{
    public void SkipVideoPlay() => VideoEnd();

    protected virtual void ShowPopUp_TimeOut() => Ask(Csv_Info_ReloadInternet, "btn_close", "btn_ok", VideoEnd, ReloadVideoPlay);
}

public sealed partial class WebCSVReader
{
    /// <summary>The rows of the last sheet, by the names of their columns.</summary>
    public List<Dictionary<string, string>> TextList { get; private set; } = [];

    public IEnumerator GetCSVFile(string fileName)
    {
        isDone = false;
        TextList = [];
        string? text = null;
        yield return Read(fileName, found => text = found);
        if (text is null)
            yield break;
        TextAsset = text;
        TextList = ParseRows(text);
        isDone = true;
    }

    /// <summary>
    /// Splits a sheet into cells by column name. Rows with an empty first cell are left out, quotes around cells are removed, and "@" becomes a line break.
    /// </summary>
    internal static List<Dictionary<string, string>> ParseRows(string text)
    {
        string[] lines = text.Split(["\r\n", "\n\r", "\n", "\r"], StringSplitOptions.None);
        char separator = lines[0].Contains('\t') ? '\t' : ',';
        string[] names = lines[0].Split(separator);
        var rows = new List<Dictionary<string, string>>();
        foreach (string line in lines.Skip(1))
        {
            string[] cells = line.Split(separator);
            if (cells[0] == "")
                continue;
            var row = new Dictionary<string, string>(StringComparer.Ordinal);
            for (int i = 0; i < Math.Min(cells.Length, names.Length); i++)
                row[names[i]] = cells[i].Trim('"').Replace("\\", "", StringComparison.Ordinal).BreakLineReplacement();
            rows.Add(row);
        }
        return rows;
    }
}

public static partial class TutorialManager
{
    /// <summary>Lessons cannot be skipped, so the action is never called.</summary>
    public static void AddTutorialSkipEvent(Action action)
    {
    }
}
