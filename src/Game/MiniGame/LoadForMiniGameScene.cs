using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>Brings the music of the room that the player has chosen, if it has its own.</summary>
public sealed class LoadForMiniGameScene : Component, IScenePreparation
{
    private static readonly string[] WithMusic = ["room_11", "room_12", "room_13", "room_14", "room_15"];

    public SceneName Target => SceneName.MiniGame;

    public SM_LoadBase _SceneManager => Node.Get<SM_LoadBase>()!;

    /// <summary>The bundle with a room's own music; none for a room without.</summary>
    public static string? MusicBundleOf(string roomId) =>
        Array.IndexOf(WithMusic, roomId) >= 0 ? $"bgm_works_{roomId.Replace(MiniGameEx.Room, "", StringComparison.Ordinal)}_bgm" : null;

    public IEnumerator LoadResources()
    {
        if (GlobalData.MiniGame_Mode == MiniGameMode.TapJob
            && PPManager.GetJson<Json_TapJob_MyRoomStatus>(PPKey.json_TapJob_MyRoomStatus) is { } room && MusicBundleOf(room.RoomID) is { } bundle)
            _SceneManager.AddAssetbundleTag(bundle);
        yield return null;
    }
}
