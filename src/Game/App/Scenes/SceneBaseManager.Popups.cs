using System.Numerics;
using Game.Framework;

namespace Game.App;

public abstract partial class SceneBaseManager
{
    private const float LinkageDelay = 0.4f;

    private readonly List<string> _noticeBars = [];

    public enum enumPlayVideoName
    {
        PV = 0,
        OP = 1,
        ED = 2,
        Notice = 3,
        OfficialWork = 4,
    }

    /// <summary>Shows a bar with a title and a line of text, after those that are already waiting.</summary>
    public void ShowNoticebar(string title, string info)
    {
        _noticeBars.Add($"{title}\n<size=14><color=#fff3d2>{info}</color></size>");
        if (_noticeBars.Count == 1)
            Wait(0.5f, PlayNoticebarAnimation);
    }

    public void PlayNoticebarAnimation()
    {
        Node bar = Template.Of("Noticebar").Create(SceneObject.Panel_UIEffect);
        bar.LocalPosition = new Vector2(-225f, 0f);
        AnimatioNoticebar animation = bar.Get<AnimatioNoticebar>()!;
        animation.SetTextAndImageData(icon: false, _noticeBars[0]);
        animation.StartPopupNoticeAnimation();
    }

    /// <summary>Called when the bar on screen has disappeared.</summary>
    [FromContent]
    public void NoticebarAnimationFinish()
    {
        if (_noticeBars.Count > 0)
            _noticeBars.RemoveAt(0);
        if (_noticeBars.Count > 0)
            PlayNoticebarAnimation();
    }

    /// <summary>Opens the popup in which the player can link his save to an account.</summary>
    public static void ShowDataLinkagePopup() => GC_PopupController.ShowPopupTemplate(Popup.M, GlobalText.Get_Common("Popup_DataLinkage"),
        Template.Of("Popup_DataLinkage"), GlobalText.Text_btn_close);

    public static void ShowDataLinkageCaution() => GC_PopupController.ShowPopupTemplate(Popup.L, GlobalText.Get_Common("Popup_DataLinkage"),
        Template.Of("Popup_DataLinkageCaution"), GlobalText.Text_btn_close, GlobalText.Get_Common("Popup_DataLinkage"), (PopupCallback button) =>
        {
            if (button == PopupCallback.ButtonClose)
            {
                GC_PopupController.PopupClose();
                return;
            }
            GC_PopupController.CloseAllButKeepOverlay();
            IDisposable taps = Taps.Block(GC_PopupController);
            Tween.Call(GC_PopupController.Node, LinkageDelay, () =>
            {
                taps.Dispose();
                ShowDataLinkagePopup();
            });
        });

    public static void MaintenanceChecker_Popup(string title, string text)
    {
        PlaySound("open");
        GC_PopupController.ShowPopupText(PopupType.S, title, text, "btn_close", _ =>
        {
            if (SceneLoadManager.GetActiveSceneName() == SceneName.Title)
                return;
            GlobalData.FirstTitleView = false;
            SceneLoadManager.Instance?.LoadScene(SceneName.Home);
        }, isCloseAll: true);
    }

    /// <summary>Shown if the maintenance file cannot be read. It has default texts, because the sheets may not be loaded yet.</summary>
    public static void MaintenanceChecker_PopupError() => MaintenanceChecker_Popup(
        GlobalText.Get_Common("ErrTitle", "接続失敗"), GlobalText.Get_Common("MaintenanceErr", "接続に失敗しました。\n再度お試しください\n[0001]"));

    /// <summary>Plays one of the game's fixed videos, and calls the action at its end.</summary>
    public void PlayVideo(enumPlayVideoName kind, Action? endAction = null, string videoName = "")
    {
        (string name, string path, bool isLocked, float start, bool stopsMusic) = kind switch
        {
            enumPlayVideoName.PV => ("pv", "Movie/pv", false, 0f, true),
            enumPlayVideoName.OP => ("PV-gamesize_mini", "", false, 0f, true),
            enumPlayVideoName.ED => ("ed", "", true, 0f, true),
            enumPlayVideoName.Notice => ("notice_1-8_mini", "", true, SceneLoadManager.GetActiveSceneName() == SceneName.StoryGame ? 0f : 11f, true),
            enumPlayVideoName.OfficialWork => (videoName, $"Gallery/gallery_officialwork/Movie/{videoName}", false, 0f, false),
            _ => ("", "", true, 0f, true),
        };
        Controller_VideoPlay video = Template.Of("Controller_VideoPlay").Create(Node).Get<Controller_VideoPlay>()!;
        video.isVideoFirstNotSkip = isLocked;
        video.LoadVideoClip(name, path);
        video.PlayVideoClip(() =>
        {
            endAction?.Invoke();
            video.Node.Destroy();
        }, isLocked, start, stopsMusic);
    }
}
