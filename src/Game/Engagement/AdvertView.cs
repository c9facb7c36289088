using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Shows an advert, with a gauge for the remaining time.</summary>
public sealed class AdvertView : ExtendedBehaviour, IBackKeyScene
{
    // Set by the template
    public Image Gauge = null!;
    public Text Line = null!;
    public Node Thanks = null!;
    public float Seconds = 5f;

    private float _seen;

    /// <summary>Raised when it has been shown long enough.</summary>
    public event Action? Finished;

    /// <summary>Raised when it has gone, closed by the player or with the scene.</summary>
    public event Action? Closed;

    [FromContent]
    public void Btn_Close_Click() => Node.Destroy();

    bool IBackKeyScene.CloseByBackKey()
    {
        Btn_Close_Click();
        return true;
    }

    protected override void OnCreated() => BackKeyManager.Instance?.Cover = this;

    protected override void OnStart()
    {
        string[] lines = GlobalText.Get_Common("advert_lines").Split('|');
        Line.Value = lines[World.Current.Chance.Next(lines.Length)].BreakLineReplacement();
        Gauge.Fill = 0f;
        Thanks.Active = false;
        Node.Fade(0f, 1f, 0.2f);
    }

    protected override void OnUpdate(float delta)
    {
        if (_seen >= Seconds)
            return;
        _seen += delta;
        Gauge.Fill = Math.Min(1f, _seen / Seconds);
        if (_seen < Seconds)
            return;
        Thanks.Active = true;
        Finished?.Invoke();
    }

    protected override void OnDestroyed() => Closed?.Invoke();
}
