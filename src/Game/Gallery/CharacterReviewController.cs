using Game.Framework;
using Game.Framework.Util;

namespace Game.Gallery;

/// <summary>
/// Shows something over the whole screen of any scene: a template, or a series of pictures. Each tap shows the next picture, and a tap on the last one closes
/// it, as the event <see cref="Close"/> does at any moment.
/// </summary>
public sealed partial class CharacterReviewController : Component
{
    public const string Close = "Still_On_Close";

    private const float FadeSeconds = 0.5f;

    // Set by the template
    public Node _ChildPosition = null!;

    private IReadOnlyList<Sprite> _pictures = [];
    private int _shown;
    private bool _takesTaps;

    /// <summary>Called when it closes, in any way.</summary>
    public Action? OnClose { get; set; }

    public void SetImage(IReadOnlyList<Sprite> pictures)
    {
        if (pictures.Count == 0)
            return;
        _pictures = [.. pictures];
        SetImage(pictures[0], fade: false);
    }

    /// <summary>Taps are ignored while it fades in.</summary>
    public void SetImage(Sprite picture, bool fade)
    {
        Node frame = Template.Of("Gallery/FullStillPicture").Create(_ChildPosition);
        frame.GetBelow<Image>()!.Sprite = picture;
        frame.Size = picture.Size;
        _takesTaps = !fade;
        if (fade)
            frame.Fade(0f, 1f, FadeSeconds, Ease.InSine).OnDone(() => _takesTaps = true);
    }

    [FromContent]
    public void ScreenClicked()
    {
        if (!_takesTaps)
            return;
        if (_shown + 1 < _pictures.Count)
            SetImage(_pictures[++_shown], fade: true);
        else
            ClosePreview();
    }

    public void ClosePreview()
    {
        _takesTaps = false;
        NotifyClosed();
        _ChildPosition.DestroyChildren();
        Node.FadeTo(0f, FadeSeconds).OnDone(Node.Destroy);
    }

    protected override void OnStart()
    {
        Node.Fade(0f, 1f, FadeSeconds);
        NotificationCenter.Instance?.AddObserver(Close, StillOnClose);
    }

    protected override void OnDestroyed() => NotificationCenter.Instance?.RemoveObserver(Close, StillOnClose);

    private void StillOnClose(object? data) => ClosePreview();

    private void NotifyClosed()
    {
        Action? closed = OnClose;
        OnClose = null;
        closed?.Invoke();
    }
}
