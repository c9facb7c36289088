using Game.App;
using Game.Framework;

namespace Game.TapGame;

/// <summary>The rooms that the player cleans and in which the crew works.</summary>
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
    }
}
