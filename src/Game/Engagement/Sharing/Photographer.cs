using System.Collections;
using Game.App;

namespace Game.Engagement;

/// <summary>Takes pictures of what is on screen, in the shape in which they are shared.</summary>
internal static class Photographer
{
    private const int Width = 1920;
    private const int Height = 1080;
    private const int FramesToDraw = 3;

    /// <summary>Holds a picture before everything for a moment, and takes it.</summary>
    public static IEnumerator Take(Sprite picture, Action<Photo> result)
    {
        using IDisposable taps = Taps.Block();
        Node board = Template.Of("Popups/PhotoBoard").Create(ExtendedBehaviour.GC_PopupController.GetObject_CanvasPopup);
        board.Part<Image>("Picture").Sprite = picture;
        yield return Redraw();
        result(Take());
        board.FadeTo(0f, 0.3f).OnDone(board.Destroy);
    }

    /// <summary>Until the screen shows what was changed.</summary>
    public static IEnumerator Redraw()
    {
        for (int frame = 0; frame < FramesToDraw; frame++)
            yield return null;
    }

    /// <summary>As much of the middle as has the right shape.</summary>
    public static Photo Take()
    {
        Photo photo = Device.Current.TakePhoto();
        (int width, int height) = SizeOf(photo.Width, photo.Height);
        return photo.Cut(width, height);
    }

    internal static (int Width, int Height) SizeOf(int width, int height)
    {
        if (width >= Width && height >= Height)
            return (Width, Height);
        return height >= width * 9 / 16 ? (width, width * 9 / 16) : (height * 16 / 9, height);
    }
}
