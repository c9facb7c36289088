using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// Holds the shadows of two items into one light. If they belong together they become one; otherwise they lean apart, and the light turns cold.
/// </summary>
public sealed class UIspine_combine : ExtendedBehaviour<SM_StoryGame>
{
    public const int Miss = 1;
    public const int Success = 2;

    private const float OpenSeconds = 0.2f;
    private const float GlideSeconds = 0.5f;
    private const float StaySeconds = 1.3f;
    private const float LeanDegrees = 20f;
    private const float Apart = 190f;

    // Set by the template
    public Node Lamp = null!;
    public Image First = null!;
    public Image Second = null!;
    public Image Joined = null!;
    public Image Cold = null!;
    public Image Rays = null!;
    public Node Notice = null!;

    /// <summary>Called while the light still covers the bag, so that its contents change unseen.</summary>
    public Action? OnCompleted { get; set; }

    /// <summary>Shows the shadow of an item. If there is no drawing of it, the item itself is darkened.</summary>
    public static void Cast(Image image, string? itemID)
    {
        Sprite? shadow = itemID is null ? null : ItemLook.Picture(itemID, "_shadow");
        image.Sprite = shadow ?? (itemID is null ? null : ItemLook.Picture(itemID));
        image.Color = shadow is null ? GlobalColor.Shadow : Color.White;
        image.Node.Active = image.Sprite is not null;
    }

    public void SetShadows(string first, string second, string? joined)
    {
        Cast(First, first);
        Cast(Second, second);
        Cast(Joined, joined);
    }

    public void startModeChange(int mode)
    {
        IDisposable taps = Taps.Block();
        Lamp.Scale = new Vector2(0.85f);
        Joined.Alpha = Cold.Alpha = Rays.Alpha = 0f;
        Sequence scene = new Sequence(Node)
            .Append(Node.Fade(0f, 1f, OpenSeconds))
            .Join(Lamp.ScaleTo(1f, OpenSeconds));
        if (mode == Success)
            Join(scene);
        else if (mode == Miss)
            Part(scene);
        scene.Callback(() => OnCompleted?.Invoke())
            .Append(Node.FadeTo(0f, OpenSeconds))
            .OnDone(Node.Destroy)
            .OnKill(taps.Dispose);
    }

    private void Join(Sequence scene)
    {
        SceneManager.VibrationController.PlayVibra("failure");
        scene.Append(First.Node.MoveTo(Vector2.Zero, GlideSeconds, Ease.InOutQuad))
            .Join(Second.Node.MoveTo(Vector2.Zero, GlideSeconds, Ease.InOutQuad))
            .Callback(() => ShowOutcome("success"))
            .Append(First.FadeTo(0f, OpenSeconds))
            .Join(Second.FadeTo(0f, OpenSeconds))
            .Join(Joined.FadeTo(1f, OpenSeconds))
            .Join(Rays.FadeTo(1f, OpenSeconds))
            .Join(Rays.Node.TurnTo(15f, StaySeconds))
            .Interval(OpenSeconds);
    }

    private void Part(Sequence scene)
    {
        SceneManager.VibrationController.PlayVibra("dice");
        scene.Append(First.Node.MoveXTo(-Apart / 2f, GlideSeconds, Ease.InOutQuad))
            .Join(Second.Node.MoveXTo(Apart / 2f, GlideSeconds, Ease.InOutQuad))
            .Callback(() => ShowOutcome("error"))
            .Append(First.Node.MoveXTo(-Apart, OpenSeconds))
            .Join(Second.Node.MoveXTo(Apart, OpenSeconds))
            .Join(First.Node.TurnTo(LeanDegrees, OpenSeconds))
            .Join(Second.Node.TurnTo(-LeanDegrees, OpenSeconds))
            .Join(Cold.FadeTo(1f, OpenSeconds))
            .Interval(StaySeconds);
    }

    /// <summary>Plays a sound, and shows the words that are named after it.</summary>
    private void ShowOutcome(string sound)
    {
        AudioExtentions.Play($"ui/{sound}");
        Notice.Active = true;
        foreach (Node words in Notice.Children)
            words.Active = words.Name == sound;
        Notice.Fade(0f, 1f, OpenSeconds);
    }
}
