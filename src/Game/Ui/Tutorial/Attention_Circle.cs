using System.Numerics;

namespace Game.Ui;

/// <summary>A line in a circle that grows and becomes thicker, again and again.</summary>
public sealed class Attention_Circle : Component
{
    // Set by the template
    public float m_radius = 50f;
    public float m_lineWidth = 4f;

    /// <summary>The line's width at the end.</summary>
    public float l_to = 12f;
    public float m_duration = 2f;
    public float m_from = 1f;
    public float m_to = 1.5f;

    private float _time;

    protected override void OnUpdate(float delta)
    {
        _time += delta;
        float share = _time % m_duration / m_duration;
        float width = float.Lerp(m_lineWidth, l_to, share);
        Node.Scale = new Vector2(float.Lerp(m_from, m_to, share));
        Node.SizeDelta = new Vector2(2f * m_radius + width);
        Get<Ring>()!.InnerRadius = (m_radius - width / 2f) / Node.SizeDelta.X;
    }
}
