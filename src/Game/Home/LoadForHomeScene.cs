using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Home;

/// <summary>Brings the room that the player has chosen, and its music: in the lobby itself all is dark until they are there.</summary>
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
