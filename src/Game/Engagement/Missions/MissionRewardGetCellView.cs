using Game.App;
using Game.Gallery;

namespace Game.Engagement;

/// <summary>One of several rewards, and from which list it came.</summary>
public sealed class MissionRewardGetCellView : ExtendedBehaviour
{
    // Set by the template
    public Text _DescriptionText = null!;
    public Text _ItemName = null!;
    public Text _ItemNumOnImage = null!;
    public Image _ItemImage = null!;

    public void ScrollCellIndex(MissionData mission)
    {
        MissionManager missions = MissionManager.Instance!;
        bool isPicture = mission.Gives.ItemID == GalleryDataManager.Reward;
        _DescriptionText.Value = isPicture ? missions.GetUIText("App_Mission_Lv100_Reward_ListDescription")
            : missions.GetMissionContents(mission.Kind)?.MissionName + missions.GetUIText("App_Mission_Reward_Type");
        _ItemName.Value = MissionManager.RewardText(mission.Gives);
        _ItemNumOnImage.Value = isPicture ? "" : $"×{mission.Gives.Count}";
        PresentBoxManager.SetItemImage(_ItemImage, mission.Gives.ItemID);
    }
}
