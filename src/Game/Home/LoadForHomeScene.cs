using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Home;

/// <summary>Loads the player's room and music before the lobby opens, which would otherwise be dark until they are there.</summary>
public sealed class LoadForHomeScene : Component, IScenePreparation
{
    private static readonly (string Tag, string Sheet)[] Sheets =
        [("home", "Zuv_Home_Character"), ("home", "Zuv_Home_Background"), ("home", "Zuv_Home_BGM")];

    public SceneName Target => SceneName.Home;

    public IEnumerator LoadResources()
    {
        yield return Waits.For(done => TextLoader.Caches(Sheets, done));
        HomeSettingManager settings = HomeSettingManager.Instance!;
        settings.Init_Start();
        settings.LoadHomeListData();
        Node.Get<SM_LoadBase>()!.AddAssetbundleTag(SM_Home.ChosenBundles());
    }
}
