using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

public enum enumTapJobBGM
{
    Main = 0,
    AutoMode = 1,
    Fever = 2,
    HelpBell = 3,
}

public sealed partial class TapJobGame_MainManager
{
    private const string FirstSkin = "skin_01";
    private const string FirstRoom = "room_01";

    private static readonly PerWorld<Json_TapJob_MyRoomStatus> RoomStatus = new(() => new Json_TapJob_MyRoomStatus());

    /// <summary>The room on screen.</summary>
    public Node? MyRoomBackground { get; private set; }

    /// <summary>Her outfit and room.</summary>
    public static Json_TapJob_MyRoomStatus MyRoomStatus { get => RoomStatus.Value; set => RoomStatus.Value = value; }

    public static string SelectSkinID { get => MyRoomStatus.SkinID; set => MyRoomStatus.SkinID = value; }

    public static string SelectRoomID { get => MyRoomStatus.RoomID; set => MyRoomStatus.RoomID = value; }

    public void LoadMyRoomStatus()
    {
        if (PPManager.GetJson<Json_TapJob_MyRoomStatus>(PPKey.json_TapJob_MyRoomStatus) is { } saved)
        {
            MyRoomStatus = saved;
            return;
        }
        MyRoomStatus = new Json_TapJob_MyRoomStatus { SkinID = FirstSkin, RoomID = FirstRoom };
        PPManager.SetJson(PPKey.json_TapJob_MyRoomStatus, MyRoomStatus);
    }

    public void SaveMyRoomStatus() => PPManager.SetJson(PPKey.json_TapJob_MyRoomStatus, MyRoomStatus, autoSave: true, autoSync: true);

    /// <summary>Replaces the current room.</summary>
    public void MyRoomBackground_Create(string roomId)
    {
        MyRoomBackground_Destroy();
        MyRoomBackground = SceneManager.SceneObject.CanvasBg.AddChildFromAssetbundle("myroom", $"MiniGame/myroom/{CabinRoom.Of(roomId).Picture}");
        if (MyRoomBackground?.Get<GA_myroom>() is not { } room)
            return;
        room.Spine_SetSkin(roomId.Replace(MiniGameEx.Room, "", StringComparison.Ordinal));
        room.PlayAnimation();
    }

    public void MyRoomBackground_Destroy()
    {
        UITools.Destroy(MyRoomBackground);
        MyRoomBackground = null;
    }

    /// <summary>Plays the room's music.</summary>
    public void PlayWorkBgm() => AudioExtentions.Play($"bgm/{CabinRoom.Of(SelectRoomID).Music}");

    public void PlayTapJobGameBGM(enumTapJobBGM kind)
    {
        if (kind == enumTapJobBGM.Main)
        {
            PlayWorkBgm();
            return;
        }
        AudioExtentions.Play(kind switch
        {
            enumTapJobBGM.AutoMode => "bgm/worksauto_bgm",
            enumTapJobBGM.Fever => "bgm/works_fever",
            _ => "bgm/works_bell",
        });
    }
}
