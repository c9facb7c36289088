namespace Game.Ui;

/// <summary>Shows pictures one after another, like a flick book.</summary>
public abstract partial class FrameAnimation : Component
{
    private const float DisplayRate = 60f;

    /// <summary>How long each picture stays, in frames of a display that shows 60 a second. 0: for ever.</summary>
    public float framerate = 20f;
    public bool loop = true;
    public Sprite[] frames = [];

    private int _index;
    private float _shownSeconds;

    protected abstract void Show(Sprite sprite);

    protected void ShowFrame(int index)
    {
        _index = index;
        _shownSeconds = 0f;
        if (frames.Length > 0)
            Show(frames[index]);
    }

    protected override void OnStart() => ShowFrame(_index);

    protected override void OnUpdate(float delta)
    {
        _shownSeconds += delta;
        if (frames.Length == 0)
            Enabled = false;
        if (!Enabled || framerate <= 0f || _shownSeconds <= framerate / DisplayRate)
            return;
        ShowFrame((_index + 1) % frames.Length);
        if (_index == 0 && !loop)
            Enabled = false;
    }
}
