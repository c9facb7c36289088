using System.Numerics;
using Game.Ui;

namespace Game.Story;

/// <summary>A question of the hints: a letter whose leaves unfold one after another.</summary>
public sealed class AnswerCell : Component
{
    private const float LeafSeconds = 0.15f;

    // Set by the template
    public Text TitleText = null!;
    public Node AnswerDetail_Space = null!;
    public Text AnswerHintText = null!;
    public Node AnswerDetail = null!;
    public Node Pricks = null!;
    public UIButton btn_Answer = null!;

    /// <summary>Visible while the answer cannot be read.</summary>
    public Node[] WhenDark = [];

    /// <summary>Visible once it can be read.</summary>
    public Node[] WhenLit = [];

    public void Light(bool isLit)
    {
        foreach (Node node in WhenDark)
            node.Active = !isLit;
        foreach (Node node in WhenLit)
            node.Active = isLit;
    }

    public void Unfold()
    {
        AnswerDetail_Space.Active = true;
        float delay = 0f;
        foreach (Node leaf in AnswerDetail_Space.Children)
        {
            leaf.Scale = new Vector2(1f, 0f);
            leaf.ScaleTo(Vector2.One, LeafSeconds, Ease.OutSine).Delay(delay);
            delay += LeafSeconds;
        }
    }

    public void Fold() => AnswerDetail_Space.Active = false;
}
