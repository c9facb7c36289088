using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The door between the two games. In the cabin it shows how long 小滿 still has to work behind it, and when she is done.</summary>
public sealed class UIbtn_Door : ExtendedBehaviour<SM_MiniGame>
{
    // Set by the template
    public UIButton Button = null!;
    public Image img_Door = null!;
    public Image img_TextCenter = null!;
    public Image img_TextUp = null!;
    public Countdown TimeLeft = null!;

    /// <summary>Called when the cabin is shown.</summary>
    public void OnEnableEvent_TapGame()
    {
        TimeLeft.End = Shifts.All is [{ } first, ..] ? first.PlayingData.End : null;
        if (TimeLeft.End is null)
            Show("works_assist_door_close", "assist_works_refresh_jp", null);
        else
            Show("works_assist_door_open", null, "assist_works_fin_jp");
    }

    [FromContent]
    public void Btn_ModeChange_Click()
    {
        if (GlobalData.MiniGame_Mode == MiniGameMode.TapJob)
            SceneManager.SelectMiniGameMode(MiniGameMode.TimeJob);
        else if (GlobalData.MiniGame_Mode is MiniGameMode.TimeJob or MiniGameMode.TimeJobPlay)
            SceneManager.SelectMiniGameMode(MiniGameMode.TapJob);
    }

    protected override void OnUpdate(float delta)
    {
        bool isShut = GlobalData.MiniGame_Mode == MiniGameMode.TapJob && !SceneManager.TapJobGameMainMng.Allows(CabinEvent.Leave);
        if (isShut != Button.IsGreyedOut)
            Button.GreyedOut(isShut);
        if (TimeLeft.Left == TimeSpan.Zero && !img_TextCenter.Node.Active)
            Show("works_assist_door_open", "assist_works_done_jp", null);
    }

    private void Show(string door, string? middle, string? top)
    {
        img_Door.Sprite = Assets.Sprite($"cleaning/{door}");
        TimeLeft.Node.Parent!.Active = middle is null;
        ShowImgText(img_TextCenter, middle);
        ShowImgText(img_TextUp, top);
    }

    private static void ShowImgText(Image image, string? name)
    {
        image.Node.Active = name is not null;
        if (name is not null)
            image.Sprite = Assets.Sprite($"cleaning/{name}");
    }
}
