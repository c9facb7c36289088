using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>A room behind both jobs, for developers. It is empty unless they have put something there.</summary>
public sealed partial class SM_MiniGame
{
    private Node? HiddenRoom => SceneObject.CanvasUI?.Find("Panel_DebugMode");

    /// <summary>The way back leads into the cabin.</summary>
    public void Btn_DebugRoom_Click()
    {
        SelectMiniGameDebugMode();
        if (AppScene.HeaderMng is not { } header)
            return;
        header.SetHeaderTitleWorks("隠し部屋", "DebugRoom");
        header.AddBackAction = () =>
        {
            HiddenRoom?.Active = false;
            header.AddBackAction = null;
            SelectMiniGameMode(MiniGameMode.TapJob);
        };
    }

    public void SelectMiniGameDebugMode()
    {
        TapJobGameMainMng.HideGame();
        TimeJobGameMainMng.HideGame();
        HiddenRoom?.Active = true;
    }
}
