using Game.App;
using Game.Ui;

namespace Game.Engagement;

/// <summary>A mission with its reward, its progress, and a button for the next step.</summary>
public sealed class MissionCellView : ExtendedBehaviour<SM_Mission>
{
    private const string Paper = "mission/cell";
    private const string Lamp = "ui/lantern";
    private const string DarkLamp = "mission/lantern_off";

    // Set by the template
    public Image BaseImage = null!;
    public Text DescriptionText = null!;
    public Text Text_ProgressValue = null!;
    public Text Text_ItemNum = null!;
    public Image _ProgressGaugeImage = null!;
    public Image _Lamp = null!;
    public Image _ItemImage = null!;
    public Image _ClearMark = null!;
    public Node ButtonGet = null!;
    public Color TextColor;
    public Color ReceivedColor;

    public MissionData ThisData { get; private set; } = new();

    private bool isDestination => ThisData.Destination != "";

    private static MissionManager Missions => MissionManager.Instance!;

    public void SetData(MissionData mission)
    {
        ThisData = mission;
        MissionProgress progress = Missions.GetProgress(mission);
        bool isReceived = MissionManager.Get_MissionState(mission) == enumMissionState.Received;
        int done = isReceived ? Math.Max(progress.Done, progress.Target) : progress.Done;
        bool isReached = done >= progress.Target;
        DescriptionText.Value = mission.Description;
        Text_ProgressValue.Value = $"{done}/{progress.Target}";
        Text_ItemNum.Value = $"×{mission.Gives.Count}";
        _ProgressGaugeImage.Fill = Math.Clamp((float)done / Math.Max(1, progress.Target), 0f, 1f);
        _Lamp.Sprite = Assets.Sprite(isReached && !isReceived ? Lamp : DarkLamp);
        PresentBoxManager.SetItemImage(_ItemImage, mission.Gives.ItemID);
        _ClearMark.Node.Active = isReceived;
        Set_GrayOut(isReceived);
        Update_ButtonStatus();
    }

    private void Set_GrayOut(bool isGrey)
    {
        BaseImage.Sprite = Assets.Sprite(isGrey ? $"{Paper}_grey" : Paper);
        (_ProgressGaugeImage.Grey, _ProgressGaugeImage.Alpha) = isGrey ? (1f, 0.45f) : (0f, 1f);
        _ItemImage.Alpha = isGrey ? 0.5f : 1f;
        DescriptionText.Color = Text_ProgressValue.Color = isGrey ? ReceivedColor : TextColor;
    }

    /// <summary>The button is red to claim the reward, lacquered to go to a scene, and grey if disabled.</summary>
    private void Update_ButtonStatus()
    {
        enumMissionState state = MissionManager.Get_MissionState(ThisData);
        bool isWaiting = state == enumMissionState.Achieved;
        bool canPress = isWaiting || state != enumMissionState.Received && isDestination;
        ButtonFace face = ButtonGet.Get<ButtonFace>()!;
        face.Wear(Assets.Sprite(isWaiting || !canPress ? "ui/button_small" : "mission/button_go"));
        face.IsGrey = !canPress;
        UIButton button = ButtonGet.Get<UIButton>()!;
        button.Interactable = canPress;
        button.SetListener(Press);
        ButtonGet.Part<Text>("Text").Value = Missions.GetUIText(state switch
        {
            enumMissionState.Achieved => "App_Mission_Get",
            enumMissionState.Received => "App_Mission_Received",
            _ => "App_Mission_Challenge",
        });
    }

    private void Press()
    {
        if (MissionManager.Get_MissionState(ThisData) == enumMissionState.Achieved)
            SceneManager.ButtonReceive(ThisData, _Lamp.Node);
        else
            SceneManager.btn_SceneMove(ThisData.Destination);
    }
}
