using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Engagement;

/// <summary>The tab of a list of missions, with a ribbon below it if it is open.</summary>
public sealed class MissionTab : ExtendedBehaviour
{
    private const float Step = 328f;
    private const float Lower = 10f;

    // Set by the template
    public Image Face = null!;
    public Text Text = null!;
    public Node Image_Alert = null!;
    public Image CurrentLocationRibbon = null!;
    public Color ChosenColor;
    public Color OtherColor;

    public void SetData(string name, int place, Action pressed)
    {
        Node.AnchoredPosition += new Vector2(place * Step, 0f);
        Text.Value = name;
        Get<UIButton>()!.Clicked += pressed;
    }

    /// <param name="isChosen">Whether its list is open.</param>
    /// <param name="seconds">The duration of the ribbon's animation; 0 for none.</param>
    public void Choose(bool isChosen, float seconds)
    {
        Face.Sprite = Assets.Sprite(isChosen ? "ui/tab_on" : "ui/tab");
        Face.Node.Size = Node.Size - new Vector2(0f, isChosen ? 0f : Lower);
        Text.Color = isChosen ? ChosenColor : OtherColor;
        CurrentLocationRibbon.Node.Active = isChosen;
        CurrentLocationRibbon.Fill = 0f;
        CurrentLocationRibbon.FillTo(1f, seconds, Ease.Linear);
    }

    /// <summary>Marks that there is a reward to claim.</summary>
    public void Mark(bool isWaiting) => Image_Alert.Active = isWaiting;
}
