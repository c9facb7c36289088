using Game.App;

namespace Game.Engagement;

/// <summary>One of several rewards, with the list from which it comes.</summary>
public sealed class MissionRewardGetCellView : ExtendedBehaviour
{
    // Set by the template
    public Text _DescriptionText = null!;
    public Text _ItemName = null!;
    public Text _ItemNumOnImage = null!;
    public Image _ItemImage = null!;

    public void ScrollCellIndex(EarnedReward reward)
    {
        (_ItemName.Value, _ItemNumOnImage.Value, _DescriptionText.Value) = MissionManager.Instance!.WordsOf(reward);
        PresentBoxManager.SetItemImage(_ItemImage, reward.Gives.ItemID);
    }
}
