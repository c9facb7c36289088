using Game.App;

namespace Game.Engagement;

/// <summary>Shows a reward that was put into the present box.</summary>
public sealed class PopUp_Bonus_Get : ExtendedBehaviour
{
    // Set by the template
    public Text _ItemName = null!;
    public Text _ItemNumOnImage = null!;
    public Image _Image = null!;
    public Text? Word;
    public Text? Where;

    /// <param name="reward">An item and a count: "appitem_coin=300".</param>
    /// <param name="word">A comment by somebody of the crew; the default says where the reward is.</param>
    public void SetPopUpBody(string reward, string word = "")
    {
        Present gift = Present.Of(reward);
        _ItemName.Value = MissionManager.RewardText(gift);
        _ItemNumOnImage.Value = $"×{gift.Count}";
        PresentBoxManager.SetItemImage(_Image, gift.ItemID);
        Where?.Node.Active = word != "";
        if (word != "" && Word is not null)
            Word.Value = word;
    }
}
