using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>An empty room for developers' experiments.</summary>
public sealed partial class SM_MiniGame
{
    private Node? HiddenRoom => SceneObject.CanvasUI?.Find("Panel_DebugMode");

    /// <summary>The back button there leads to the cabin.</summary>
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
