using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Home;

/// <summary>The lobby of the ship: from here the player goes everywhere.</summary>
public sealed class SM_Home : SceneBaseManager
{
    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnStart()
    {
        AudioExtentions.Play("bgm/normal");             // goes on when the player comes back from the missions
        if (AppScene.HeaderMng is not { } header)
            return;
        header.InitHeaderMode_Home();
        header.Menu_btn_menu.RemoveAllListeners();
        header.Menu_btn_menu.Clicked += () => header.btn_menu_click(soundPlay: true);
        header.PlusButton.RemoveAllListeners();
        header.PlusButton.Clicked += header.Btn_StoryKey_Click;
    }
}
