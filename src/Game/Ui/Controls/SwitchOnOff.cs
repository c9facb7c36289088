namespace Game.Ui;

/// <summary>A switch with one picture for on and one for off, which crossfade.</summary>
public sealed partial class SwitchOnOff : Component, IPointerClick
{
    public Node Image_On = null!;                   // set by the scene file
    public Node? Image_Off;
    public bool isOn = true;
    public bool isFade = true;
    public bool Interactabel = true;
    public float FadeTimer = 0.25f;

    private readonly List<Tween> _fades = [];

    /// <summary>Raised with the new state, but only when the player has switched.</summary>
    public event Action<bool>? OnClick;

    public void OnPointerClick(Pointer pointer)
    {
        if (!Interactabel || Input.IsSecondClick || !Group.AllowsInput(Node))
            return;
        AudioExtentions.Play("ui/gear_kati");
        isOn = !isOn;
        if (isFade)
            CrossFade();
        else
            Show();
        OnClick?.Invoke(isOn);
    }

    [FromContent]
    public void SetOnOff(bool on)
    {
        isOn = on;
        Show();
    }

    protected override void OnStart() => Show();

    private void Show()
    {
        StopFades();
        Show(Image_On, isOn);
        Show(Image_Off, !isOn);
    }

    private static void Show(Node? image, bool isShown)
    {
        if (image is null)
            return;
        image.GetOrAdd<Group>().Alpha = 1f;
        image.Active = isShown;
    }

    private void CrossFade()
    {
        StopFades();
        Fade(Image_On, isOn);
        Fade(Image_Off, !isOn);
    }

    private void Fade(Node? image, bool isShown)
    {
        if (image is null)
            return;
        image.Active = true;
        (float from, float to) = isShown ? (0f, 1f) : (1f, 0f);
        Group group = image.GetOrAdd<Group>();
        group.Alpha = from;
        _fades.Add(Tween.To(image, () => group.Alpha, value => group.Alpha = value, to, FadeTimer, Ease.InSine).OnDone(() => image.Active = isShown));
    }

    private void StopFades()
    {
        foreach (Tween fade in _fades)
            fade.Kill();
        _fades.Clear();
    }
}
