using Game.App;

namespace Game.Gacha;

/// <summary>A peep box with its name. Its picture is dark when all its cards are complete.</summary>
public sealed partial class Gacha_GroupBanner_CellView : ExtendedBehaviour
{
    private static readonly Color Dark = new(100f / 255f, 100f / 255f, 100f / 255f);

    // Set by the template
    public Image ThisImage = null!;
    public Text Text_Name = null!;
    public Node Text_Complete = null!;

    public Gacha_Explain? data { get; private set; }

    public void SetData(Gacha_Explain group)
    {
        data = group;
        Text_Complete.Active = group.IsComplete;
        ThisImage.Sprite = Assets.Sprite($"gacha/{group.ID}");
        ThisImage.Color = group.IsComplete ? Dark : Color.White;
        Text_Name.Value = group.Name;
    }
}
