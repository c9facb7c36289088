using Game.App;

namespace Game.Engagement;

/// <summary>One of several rewards, and what it was for.</summary>
public sealed class MissionRewardGetCellView : ExtendedBehaviour
{
    // Set by the template
    public Text _DescriptionText = null!;
    public Text _ItemName = null!;
    public Text _ItemNumOnImage = null!;
    public Image _ItemImage = null!;

    public void SetData(MissionData mission)
    {
        _DescriptionText.Value = mission.Description;
        _ItemName.Value = MissionManager.RewardText(mission);
        _ItemNumOnImage.Value = $"×{mission.Gives.Count}";
        PresentBoxManager.SetItemImage(_ItemImage, mission.Gives.Item);
    }
}
