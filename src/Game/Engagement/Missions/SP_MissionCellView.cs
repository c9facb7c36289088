using Game.App;
using Game.Ui;

namespace Game.Engagement;

/// <summary>A rung of the mast, with its height and its two rewards.</summary>
public sealed class SP_MissionCellView : ExtendedBehaviour<SM_Mission>
{
    // Set by the template
    public Image Lamp = null!;
    public Text Text_RequiredPoint = null!;
    public Node Normal = null!;
    public Node Special = null!;
    public Color LitColor;
    public Color DarkColor;

    public void SetData(SP_MissionData rung)
    {
        bool isReached = MissionManager.SpecialPoint >= rung.RequiredPoint;
        Lamp.Sprite = Assets.Sprite(isReached ? "ui/lantern" : "mission/lantern_off");
        Text_RequiredPoint.Value = $"{rung.RequiredPoint}";
        Text_RequiredPoint.Color = isReached ? LitColor : DarkColor;
        ShowHalf(Normal, rung, rung.Reward, isSpecial: false);
        ShowHalf(Special, rung, rung.Reward_SP, isSpecial: true);
    }

    private void ShowHalf(Node tile, SP_MissionData rung, string reward, bool isSpecial)
    {
        enumMissionState state = MissionManager.Get_MissionState(rung, isSpecial);
        bool isWaiting = state == enumMissionState.Achieved;
        bool isLocked = state == enumMissionState.NonAchieved;
        Present gift = Present.Of(reward);
        tile.Part<Image>("Face").Sprite = Assets.Sprite(isWaiting ? "mission/tile_ready" : isLocked ? "mission/tile_night" : "mission/tile");
        Image picture = tile.Part<Image>("Item");
        PresentBoxManager.SetItemImage(picture, gift.ItemID);
        picture.Alpha = isWaiting ? 1f : 0.5f;
        tile.Part<Text>("Text_RewardNum").Value = $"×{gift.Count}";
        tile.Part("Lock").Active = isLocked;
        tile.Part("Received").Active = state == enumMissionState.Received;
        tile.Part("Image_Alert").Active = isWaiting;
        UIButton button = tile.Get<UIButton>()!;
        button.Interactable = isWaiting;
        button.SetListener(() =>
        {
            MissionManager.Instance!.Receive(rung, isSpecial);
            SetData(rung);
            SceneManager.ShowWaiting();
        });
    }
}
