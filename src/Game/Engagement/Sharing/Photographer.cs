using System.Collections;
using Game.App;

namespace Game.Engagement;

/// <summary>Takes pictures of the screen, in the format for sharing.</summary>
internal static class Photographer
{
    private const int Width = 1920;
    private const int Height = 1080;
    private const int FramesToDraw = 3;

    /// <summary>Shows a picture in front of everything for a moment, and captures it.</summary>
    public static IEnumerator Take(Sprite picture, Action<Photo> result)
    {
        using IDisposable taps = Taps.Block();
        Node board = Template.Of("Popups/PhotoBoard").Create(ExtendedBehaviour.GC_PopupController.GetObject_CanvasPopup);
        board.Part<Image>("Picture").Sprite = picture;
        yield return Redraw();
        result(Take());
        board.FadeTo(0f, 0.3f).OnDone(board.Destroy);
    }

    /// <summary>Waits until changes are visible on screen.</summary>
    public static IEnumerator Redraw()
    {
        for (int frame = 0; frame < FramesToDraw; frame++)
            yield return null;
    }

    /// <summary>Captures the centre of the screen in the right format.</summary>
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
