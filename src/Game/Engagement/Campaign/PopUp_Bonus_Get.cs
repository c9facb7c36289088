using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>A reward that has gone into the box of presents.</summary>
public sealed class PopUp_Bonus_Get : ExtendedBehaviour
{
    // Set by the template
    public Text _ItemName = null!;
    public Text _ItemNumOnImage = null!;
    public Image _Image = null!;

    /// <param name="reward">An item and a count: "appitem_coin=300".</param>
    public void SetPopUpBody(string reward)
    {
        string[] parts = reward.Split('=');
        _ItemName.Value = $"{AppItemMnager.GetItemData(parts[0])?.ItemName}{parts[^1]}{PresentBoxManager.GetUnit(parts[0])}";
        _ItemNumOnImage.Value = $"×{parts[^1]}";
        PresentBoxManager.SetItemImage(_Image, parts[0]);
    }
}
