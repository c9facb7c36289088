using System.Collections;
using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Engagement;

/// <summary>A board with a ticket for each day, on which today's is stamped.</summary>
public abstract class LoginBonusBase : ExtendedBehaviour
{
    /// <summary>Delay before the stamp, and time for the player to see it.</summary>
    private const float StampSeconds = 0.9f;
    private const float ResultSeconds = 2.5f;

    /// <summary>How long the title and the dates take to appear: the player is already looking at the board.</summary>
    protected const float SignSeconds = 0.3f;

    private const int NoDay = -1;

    // Set by the scene file
    public Image Background = null!;
    public Image _LogoImage = null!;
    public Node m_LineItem = null!;
    public Node _TapScreenText = null!;

    private int _nextDay = NoDay;
    private Routine? _entrance;

    /// <summary>Called when the stamp has landed.</summary>
    public Action? OnShowResultView { get; set; }

    public Action? OnSkip { get; set; }

    public Action? OnClose { get; set; }

    /// <summary>True while there is something left to show, so that a tap does not leave.</summary>
    public bool isShowResultView { get; private set; } = true;

    protected List<LoginBonusCellController> m_ListCells { get; } = [];

    /// <summary>The index of today's ticket.</summary>
    protected int m_CurrentBonusDayCount { get; private set; }

    public void SetBackgroundViaAssetbundle(string bundle, string path) => Show(Background, AssetBundleLoader.Load<Sprite>(bundle, path));

    public void SetBannterViaAssetbundle(string bundle, string path) => Show(_LogoImage, AssetBundleLoader.Load<Sprite>(bundle, path));

    public void SetDay(int day) => m_CurrentBonusDayCount = day;

    public void SetShowResultView(bool isOn) => isShowResultView = isOn;

    public virtual void DoInAnimation()
    {
        _entrance?.Stop();
        _entrance = Run(Enter());
    }

    /// <summary>Fades out the tickets, before those of another campaign come.</summary>
    public virtual void DoOutAnimation() => m_LineItem.FadeTo(0f, 0.5f, Ease.InSine);

    /// <summary>Marks the ticket of the next day.</summary>
    public virtual void ShowNextBonus()
    {
        if (_nextDay != NoDay)
            m_ListCells[_nextDay].ShowEffectNextDay();
    }

    public void ShowTapScreen() => Wait(0.5f, () =>
    {
        _TapScreenText.Active = true;
        _TapScreenText.Fade(0.4f, 1f, 1f).Loops(Tween.Forever, LoopKind.BackAndForth);
    });

    [FromContent]
    public void OnScreenClicked()
    {
        if (isShowResultView)
            return;
        PlaySound("button");
        GoOn();
    }

    /// <summary>Continues to the lobby.</summary>
    public void GoOn()
    {
        isShowResultView = true;
        OnClose?.Invoke();
        Wait(0.2f, () =>
        {
            LoginBonusManager._LoginCheck = true;
            SceneLoadManager.Instance?.LoadScene(SceneName.Home);
        });
    }

    [FromContent]
    public void OnSkipCliked() => OnSkip?.Invoke();

    /// <summary>Cancels what was still to be shown, because the board is used for another campaign.</summary>
    protected void Clear()
    {
        _entrance?.Stop();
        _nextDay = NoDay;
        m_ListCells.Clear();
        Background.Node.Active = false;
        _LogoImage.Node.Active = false;
        m_LineItem.GetOrAdd<Group>().Alpha = 1f;
        foreach (Node child in m_LineItem.Children.ToArray())
            child.Destroy();
    }

    protected virtual IEnumerator Enter()
    {
        int today = m_CurrentBonusDayCount;
        Run(m_ListCells[today].GetStampAnimation(StampSeconds));
        yield return Waits.Seconds(0.1f);
        _nextDay = today + 1 < m_ListCells.Count ? today + 1 : NoDay;
        m_ListCells.ForEach(cell => cell.DoInAnimation());
        yield return Waits.Seconds(ResultSeconds - 0.1f);
        m_ListCells[today].isReceived = true;
        isShowResultView = false;
        OnShowResultView?.Invoke();
    }

    private static void Show(Image image, Sprite? sprite)
    {
        image.SetSprite(sprite, isSetNativeSize: true);
        image.Node.Active = sprite is not null;
        image.Node.Fade(0f, 1f, SignSeconds);
    }
}
