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
    public Text? Word;

    /// <param name="reward">An item and a count: "appitem_coin=300".</param>
    /// <param name="word">What somebody says to it; without it, where the reward is.</param>
    public void SetPopUpBody(string reward, string word = "")
    {
        string[] parts = reward.Split('=');
        _ItemName.Value = $"{AppItemMnager.GetItemData(parts[0])?.ItemName}{parts[^1]}{MissionManager.GetUnit(parts[0])}";
        _ItemNumOnImage.Value = $"×{parts[^1]}";
        PresentBoxManager.SetItemImage(_Image, parts[0]);
        if (word != "" && Word is not null)
            Word.Value = word;
    }
}
