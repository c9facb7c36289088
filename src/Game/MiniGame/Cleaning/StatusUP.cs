using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Announces a new rank, or the renovation of a workplace. A tap closes it once the animation is over.</summary>
public sealed class StatusUP : ExtendedBehaviour<SM_MiniGame>
{
    private const float GlowSeconds = 0.3f;
    private const float PanelSeconds = 0.4f;
    private const float PanelY = -200f;

    /// <summary>Shade of the workplace behind the person who works there.</summary>
    private const float RoomShade = 0.28f;
    private const float WorkerScale = 1.2f;

    // Set by the template
    public Node goUI = null!;
    public Node goSpotLv = null!;
    public Node goWorkersLv = null!;
    public Node goParticle = null!;
    public Node goTap = null!;
    public Puppet skaCharaStatusUp = null!;
    public Image Shade = null!;
    public Node Lantern = null!;
    public Text LanternText = null!;

    /// <summary>Shows the room that comes with the rank.</summary>
    public Node NewRoom = null!;

    private string _newLevel = "";

    /// <summary>True for the player's rank, false for the level of a workplace.</summary>
    public bool bNekoRankUP { get; private set; } = true;

    public Action? CloseTapAction { get; set; }

    private Node Panel => bNekoRankUP ? goWorkersLv : goSpotLv;

    public void startNekoRankUPAnim(int oldRank, int newRank, string detail)
    {
        uiChange(true);
        animeStateSet("neko_rankup");
        SetDetail(oldRank, newRank, detail);
        ShowNewRoom(SceneManager.GetRoomCheck(oldRank, newRank, save: false));
    }

    /// <param name="animationName">Who works there: "atori_lvup", "ruri_lvup", "manager_lvup" or "menou_lvup".</param>
    public void startPlaceLvUPAnim(string animationName, int oldLevel, int newLevel, string detail)
    {
        uiChange(false);
        animeStateSet(animationName);
        SetDetail(oldLevel, newLevel, detail);
        ShowNewRoom("");
    }

    /// <summary>Sets the workplace's name and its plate.</summary>
    public void SetSpotLabel(string name, Sprite? sprite)
    {
        goSpotLv.Part<Image>("Plate").Sprite = sprite;
        goSpotLv.Part<Text>("Text").Value = name;
    }

    [FromContent]
    public void Btn_CloseTap_Click()
    {
        PlaySound("cancel");
        Tween.KillAllOf(Node);
        CloseTapAction?.Invoke();
        if (Node.Exists())
            Node.Destroy();
    }

    protected override void OnCreated() => skaCharaStatusUp.EventFired += (_, fired) => OnSpineEvent_StatusUp(fired.Name);

    private void uiChange(bool isRank)
    {
        bNekoRankUP = isRank;
        goWorkersLv.Active = Lantern.Active = isRank;
        goSpotLv.Active = !isRank;
        if (!isRank)
            Shade.Alpha = 1f;
    }

    private void animeStateSet(string clip)
    {
        if (bNekoRankUP)
        {
            skaCharaStatusUp.Skin = TapJobGame_MainManager.SelectSkinID.Replace(MiniGameEx.Skin, "", StringComparison.Ordinal);
        }
        else
        {
            skaCharaStatusUp.Skeleton = Workplace.All.First(place => clip.StartsWith(place.Worker, StringComparison.Ordinal)).Figure;
            skaCharaStatusUp.Node.Scale = new Vector2(WorkerScale);
        }
        skaCharaStatusUp.Play(clip, loops: false, mixSeconds: 0f);       // it begins below the screen
    }

    private void SetDetail(int oldLevel, int newLevel, string detail)
    {
        string before = oldLevel.ToString(CultureInfo.InvariantCulture);
        _newLevel = newLevel.ToString(CultureInfo.InvariantCulture);
        Panel.Part<Text>("Value_Before/Text_Value").Value = LanternText.Value = before;
        Panel.Part<Text>("Value_After/Text_Value").Value = _newLevel;
        Panel.Part<Text>("Text_Detail").Value = detail.Replace('@', '\n');
    }

    private void ShowNewRoom(string roomId)
    {
        NewRoom.Active = false;
        if (roomId == "")
            return;
        NewRoom.Part<Image>("Picture").Sprite = SM_MiniGame.RoomPicture(roomId);
        NewRoom.Part<Text>("Name/Text").Value = SM_MiniGame.TitleOf("TapJobGame_RoomData", roomId);
        NewRoom.GetOrAdd<Group>().Alpha = 0f;
        NewRoom.Active = true;
    }

    private void OnSpineEvent_StatusUp(string name)
    {
        if (name == "se_levelup")
            AudioExtentions.Play("ui/levelup");
        else if (name == "se_cracker")
            Crack();
    }

    private void Crack()
    {
        AudioExtentions.Play("ui/cracker");
        LanternText.Value = _newLevel;
        goParticle.Active = true;
        goParticle.Fade(0f, 1f, GlowSeconds);
        goParticle.GetBelow<Icon_Particle>()?.carclePlay();
        Panel.MoveYTo(PanelY, PanelSeconds);
        if (!bNekoRankUP)
            Shade.FadeTo(RoomShade, GlowSeconds);
        if (NewRoom.Active)
            NewRoom.FadeTo(1f, PanelSeconds);
        Panel.Fade(0f, 1f, PanelSeconds).OnDone(() => goTap.Active = true);
    }
}
