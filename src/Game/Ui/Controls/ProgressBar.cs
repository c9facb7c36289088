using System.Globalization;

namespace Game.Ui;

/// <summary>Shows a fraction from 0 to 1, either by a slider or by two layers; the front layer can show what is about to be lost.</summary>
public sealed partial class ProgressBar : Component
{
    private const float FillSeconds = 0.6f;

    // Set by the template
    public Text? _text;
    public Slider? _Slider;

    private bool _isHeld;

    /// <summary>"38%"; a half is rounded to the even number.</summary>
    public static string Percent(float progress) => string.Create(CultureInfo.InvariantCulture, $"{(int)MathF.Round(progress * 100f)}%");

    [FromContent]
    public void SetProgress(float progress) => SetProgress(progress, tween: false);

    public void SetProgress(float progress, bool tween)
    {
        if (_Slider is not null)
            MoveSlider(_Slider, progress);
        else if (progress != 0f)                        // an empty bar is hidden, not emptied
            Fill("ProgressMiddle", progress, tween);
        if (_text is not null)
            _text.Value = Percent(progress);
    }

    public void SetOverlayProgress(float progress) => Fill("ProgressForeground", progress, tween: false);

    public void SetActive(bool active) => Node.Active = active;

    private void MoveSlider(Slider slider, float progress)
    {
        if (_isHeld)
            return;
        slider.Value = progress;
        if (slider.Handle is not null)
            slider.Handle.Active = progress != 0f;
    }

    private void Fill(string layer, float progress, bool tween)
    {
        Image image = Node.Part<Image>(layer);
        if (tween)
            image.FillTo(progress, FillSeconds);
        else
            image.Fill = progress;
    }
}
