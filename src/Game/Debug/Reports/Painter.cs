using System.Drawing;
using System.Numerics;

namespace Game.Debug;

/// <summary>Paints red lines on a picture that fills the screen.</summary>
public sealed class Painter : Component, IPaintTool, IPointerDown, IDrag
{
    private const int Radius = 5;

    // Set by the template
    public Image Canvas = null!;

    private Photo? _picture;
    private Action<Photo>? _closed;
    private Vector2 _last;

    float IDrag.DragThreshold => 0f;

    public void Open(Photo picture, Action<Photo> closed)
    {
        _picture = picture with { Pixels = [.. picture.Pixels] };
        _closed = closed;
        Canvas.Node.GetOrAdd<PhotoView>().Show(_picture);
        Canvas.Node.SizeDelta = new Vector2(picture.Width, picture.Height) * MathF.Min(Node.Size.X / picture.Width, Node.Size.Y / picture.Height);
        Node.Active = true;
    }

    [FromContent]
    public void Close()
    {
        Node.Active = false;
        _closed?.Invoke(_picture!);
    }

    public void OnPointerDown(Pointer pointer) => Paint(_last = PixelAt(pointer.Position));

    public void OnDragBegin(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer)
    {
        Vector2 goal = PixelAt(pointer.Position);
        int steps = 1 + (int)(Vector2.Distance(_last, goal) / Radius);
        for (int i = 1; i <= steps; i++)
            Paint(Vector2.Lerp(_last, goal, (float)i / steps));
        _last = goal;
    }

    public void OnDragEnd(Pointer pointer)
    {
    }

    private Vector2 PixelAt(Vector2 point)
    {
        Matrix3x2.Invert(Canvas.Node.ToWorld, out Matrix3x2 back);
        Vector2 share = Vector2.Transform(point, back) / Canvas.Node.Size + new Vector2(0.5f);
        return new Vector2(share.X, 1f - share.Y) * new Vector2(_picture!.Width, _picture.Height);
    }

    private void Paint(Vector2 middle)
    {
        (int width, int height, byte[] pixels) = _picture!;
        for (int y = Math.Max(0, (int)middle.Y - Radius); y <= Math.Min(height - 1, (int)middle.Y + Radius); y++)
        {
            int half = (int)MathF.Sqrt(MathF.Max(0f, Radius * Radius - (y - middle.Y) * (y - middle.Y)));
            for (int x = Math.Max(0, (int)middle.X - half); x <= Math.Min(width - 1, (int)middle.X + half); x++)
                (pixels[4 * (y * width + x)], pixels[4 * (y * width + x) + 1], pixels[4 * (y * width + x) + 2]) = (240, 60, 40);
        }
        Canvas.Sprite!.Texture.MarkChanged(new Rectangle(0, 0, width, height));
    }
}
