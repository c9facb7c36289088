namespace Game.MiniGame;

/// <summary>A cloud of dust: a few pictures, each larger than the one before, and then nothing.</summary>
public sealed class Puff : Component
{
    private const float PictureSeconds = 0.12f;
    private const float Growth = 1f / 3f;

    public Sprite[] Pictures = [];                      // set by the template

    /// <summary>Delay before it rises.</summary>
    public float Delay;

    private float _time;

    protected override void OnEnabled()
    {
        _time = -Delay;
        Show();
    }

    protected override void OnUpdate(float delta)
    {
        _time += delta;
        if (_time < PictureSeconds * Pictures.Length)
            Show();
        else
            Node.Destroy();
    }

    protected override void OnDisabled() => Node.Destroy();

    private void Show()
    {
        int picture = Math.Max(0, (int)(_time / PictureSeconds));
        WorldSprite seen = Get<WorldSprite>()!;
        seen.Alpha = _time < 0f ? 0f : 1f;
        seen.Sprite = Pictures[picture];
        Node.Scale = new(1f + picture * Growth);
    }
}
