namespace Game.Ui;

public sealed class UI_SpriteAnimation : FrameAnimation
{
    protected override void Show(Sprite sprite) => Get<Image>()?.Sprite = sprite;
}
