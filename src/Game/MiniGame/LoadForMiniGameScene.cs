using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>Loads the music of the player's room if it has its own, also for the jobs, from which a door leads there.</summary>
public sealed class LoadForMiniGameScene : Component, IScenePreparation
{
    public SceneName Target => SceneName.MiniGame;

    public SM_LoadBase _SceneManager => Node.Get<SM_LoadBase>()!;

    public IEnumerator LoadResources()
    {
        if (PPManager.GetJson<Json_TapJob_MyRoomStatus>(PPKey.json_TapJob_MyRoomStatus) is { } room && CabinRoom.Of(room.RoomID).MusicBundle is { } bundle)
            _SceneManager.AddAssetbundleTag(bundle);
        yield return null;
    }
}
