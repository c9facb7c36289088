using System.Collections;
using System.Globalization;
using Game.Ui;

namespace Game.App;

/// <summary>"Connecting", "now loading" and the download gauge: one view whose parts are shown as needed.</summary>
public sealed class LoadingView : Component, IBackKeyScene
{
    private static readonly SceneName[] WithoutBlack = [SceneName.Shop, SceneName.Gallery, SceneName.Home, SceneName.Gacha, SceneName.Mission];

    // Set by the template
    public Image Background = null!;
    public Node Connecting = null!;
    public UIButton WayBack = null!;
    public Node BesideGauge = null!;
    public Node Guard = null!;
    public Node NowLoad = null!;
    public Node Download = null!;
    public Node BgBase = null!;
    public Node TextureScroll = null!;
    public Node? goCSVDownload;
    public Node[] obj_NowLoadPoint = [];
    public Slider Slider_Download = null!;
    public Text Text_GaugeValue = null!;

    private Routine? _dots;
    private Action? _goBack;

    /// <summary>True while a popup on top of this view waits for an answer: nothing is loading then.</summary>
    private bool IsUnderWindow => Node.Parent!.Children[^1].Get<PopUpManager>() is not null;

    protected override void OnUpdate(float delta) => Get<Group>()!.Alpha = IsUnderWindow ? 0f : 1f;

    /// <param name="keepsConnecting">If true, "connecting" stays as it is. If it were hidden and shown again, it would fade in anew.</param>
    public void InitALLUIHide(bool keepsConnecting = false)
    {
        if (!keepsConnecting)
            ShowConnecting(false, false);
        NowLoad.Active = false;
        ShowDownload(false);
        ShowCSVDownload(false);
    }

    public void ShowConnecting(bool show, bool black)
    {
        Connecting.Active = show;
        if (show && Connecting.Find("black") is { } backdrop)
            backdrop.Active = black && !WithoutBlack.Contains(SceneLoadManager.GetActiveSceneName());
    }

    /// <summary>Adds a button to stop waiting. The back key presses it, too. Everything behind it can no longer be pressed.</summary>
    public void OfferWayBack(Action goBack, bool besideGauge = false)
    {
        if (besideGauge)
            (WayBack.Node.Parent, WayBack.Node.AnchoredPosition) = (BesideGauge, default);
        Guard.Active = WayBack.Node.Active = true;
        WayBack.Clicked += goBack;
        _goBack = goBack;
        BackKeyManager.Instance?.Cover = this;
    }

    bool IBackKeyScene.CloseByBackKey()
    {
        if (IsUnderWindow || !WayBack.Node.ActiveInTree)
            return false;
        _goBack?.Invoke();
        return true;
    }

    public void ShowNowLoad(bool show)
    {
        NowLoad.Active = show;
        if (show)
            StartAnimation_NowLoad();
    }

    public void ShowDownload(bool show)
    {
        Download.Active = show;
        BgBase.Active = show;
        TextureScroll.Active = show;
    }

    public void ShowCSVDownload(bool show)
    {
        if (goCSVDownload is null)
            return;
        goCSVDownload.Active = show;
        if (!show)
            return;
        BgBase.Active = true;
        TextureScroll.Active = false;
        Background.Alpha = 0f;
    }

    public void ShowBackground(bool show)
    {
        BgBase.Active = show;
        TextureScroll.Active = show;
        if (show)
            Background.Color = Color.White;
    }

    public void ShowDownloadAssetbundle(bool download, bool nowLoading, bool background)
    {
        InitALLUIHide();
        if (download)
            Download.Active = true;
        if (nowLoading)
            ShowNowLoad(true);
        if (!background)
            return;
        Background.Node.Active = true;
        BgBase.Active = true;
        TextureScroll.Active = true;
    }

    /// <summary>Moves the gauge, if it is visible.</summary>
    public void DownloadGageAdd(float progress)
    {
        if (!Download.ActiveInTree)
            return;
        progress = MathF.Min(progress, 1f);
        Slider_Download.Value = progress;
        Text_GaugeValue.Value = string.Format(CultureInfo.InvariantCulture, "{0:F2}%", progress * 100f);
    }

    public void StartAnimation_NowLoad()
    {
        _dots?.Stop();
        _dots = Run(ShowDots());
    }

    private IEnumerator ShowDots()
    {
        while (true)
        {
            foreach (Node dot in obj_NowLoadPoint)
                dot.Active = false;
            yield return Waits.Seconds(1f);
            foreach (Node dot in obj_NowLoadPoint)
            {
                dot.Active = true;
                yield return Waits.Seconds(1f);
            }
        }
    }
}
