using System.Numerics;
using Game.Framework;
using Game.Gallery;

namespace Tests.Gallery;

/// <summary>Pictures that are shown on top of everything else, and close once.</summary>
public sealed class PreviewTests : InterfaceTest
{
    private readonly CharacterReviewController _preview;
    private int _closed;

    public PreviewTests()
    {
        _preview = Template.Of("Gallery/CharacterReview").Create(Canvas).Get<CharacterReviewController>()!;
        _preview.OnClose = () => _closed++;
    }

    private int Seen => _preview.Exists() ? _preview._ChildPosition.Children.Count : 0;

    [Fact]
    public void EachTapBringsTheNextPictureAndTheLastOneClosesIt()
    {
        _preview.SetImage([.. Enumerable.Repeat(Assets.Sprite("ui/lock"), 3)]);
        Pass(0.6f);
        Tap(Vector2.Zero);
        Pass(0.2f);
        Tap(Vector2.Zero);                              // it is still fading in
        Assert.Equal(2, Seen);
        Pass(0.5f);
        Tap(Vector2.Zero);
        Pass(0.6f);
        Assert.Equal((3, 0), (Seen, _closed));
        Tap(Vector2.Zero);
        Tap(Vector2.Zero);
        Pass(0.6f);
        Assert.Equal((false, 1), (_preview.Exists(), _closed));
    }

    [Fact]
    public void AnEventClosesIt()
    {
        _preview.SetTemplate(Template.Of("ui/Button"));
        Pass(0.1f);
        NotificationCenter.Instance!.PostNotification("Still_On_Close");
        Pass(0.6f);
        Assert.Equal((false, 1), (_preview.Exists(), _closed));
    }
}
