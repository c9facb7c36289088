// These members work, but the game itself does not call them.

using Game.Ui;

namespace Game.Story;

public sealed partial class Game_Tutorial
{
    public TutorialNavi_2? C_Navi;

    public void StartTutorial_Jinmon1() => Open("jinmon_1");

    public void StartTutorial_Jinmon2() => Open("jinmon_2*jinmon_3");

    public void StartTutorial_Answer() => Open("answer");

    public void StartTutorial_Teiji() => Open("teiji");

    public void callAnswer() => StartTutorial_Answer();

    public void callTeiji() => StartTutorial_Teiji();

    /// <summary>Points the player at one thing, or waits for a tap anywhere.</summary>
    public void MaskTapEvent(string eventName, Node target, float margin, Action action)
    {
        if (C_Navi is not { } navi || eventName is not ("Mask_Target" or "Mask_Full"))
            return;
        bool isHole = eventName == "Mask_Target";
        navi.SetMask_EnableAllow(isHole);
        navi.SetMask_TapTargetEnable(!isHole);
        navi.SetMask_EnableFullScreenMask(isHole);
        if (isHole)
        {
            navi.SetMask_TargetObjext(target, 270f, margin);
            navi.AddTapEvent_TargetMask(action);
        }
        else
        {
            navi.AddTapEvent_FullScreen(action);
        }
    }
}
