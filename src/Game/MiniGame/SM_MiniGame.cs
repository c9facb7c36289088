using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>The rooms that the player cleans and in which the crew works. They are still locked, and whoever has rattled at the door knows it.</summary>
public sealed class SM_MiniGame : SceneBaseManager
{
    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnStart()
    {
        if (AppScene.HeaderMng is not { } header)
            return;
        header.InitHeaderMode_MiniGame();
        header.SetHeaderTitleWorks("", "");
        header.AddBackAction = () => MoveTo(SceneName.Home);
        PPManager.SetInt(PPKey.int_Tutorial_TapGame, TutorialManager.TUTORIAL_END_INDEX, autoSync: true);      // the first lessons go on without it
    }
}
