// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

using System.Numerics;

namespace Game.Ui;

public sealed partial class TutorialNavi_2
{
    public void SetMask_Circle(float x, float y, float size, float angle, float padding) => SetShape(0, x, y, size, size, angle, padding);

    public void SetMask_Square(float x, float y, float width, float height, float angle, float padding) => SetShape(1, x, y, width, height, angle, padding);

    public void SetMask_ChangeImage(int index) => Node.Part<SpriteMask>("MaskObject").Sprite = txMask[Math.Clamp(index, 0, txMask.Length - 1)];

    public void SetMask_Postion(float x, float y) => rtfMask.LocalPosition = new Vector2(x, y);

    public void SetMask_Rendering(float width, float height, float angle, float padding)
    {
        rtfMask.Size = new Vector2(width, height);
        PutArrow(width + padding, height + padding, angle);
    }

    private void SetShape(int shape, float x, float y, float width, float height, float angle, float padding)
    {
        SetMask_ChangeImage(shape);
        SetMask_Postion(x, y);
        SetMask_Rendering(width, height, angle, padding);
    }
}
