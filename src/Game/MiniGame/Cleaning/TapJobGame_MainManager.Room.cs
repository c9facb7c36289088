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

    /// <summary>The room that is seen.</summary>
    public Node? MyRoomBackground { get; private set; }

    /// <summary>What she wears, and where she cleans.</summary>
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

    /// <summary>Builds a room in the place of the present one. The first ten are one cabin at ten ranks.</summary>
    public void MyRoomBackground_Create(string roomId)
    {
        MyRoomBackground_Destroy();
        string number = roomId.Replace("room_", "", StringComparison.Ordinal);
        bool isCabin = int.TryParse(number, out int rank) && rank is >= 1 and <= 10;
        MyRoomBackground = SceneManager.SceneObject.CanvasBg.AddChildFromAssetbundle("myroom", $"MiniGame/myroom/myroom_{(isCabin ? "1_10" : number)}");
        if (MyRoomBackground?.Get<GA_myroom>() is not { } room)
            return;
        if (isCabin)
            room.Spine_SetSkin(number);
        room.PlayAnimation();
    }

    public void MyRoomBackground_Destroy()
    {
        UITools.Destroy(MyRoomBackground);
        MyRoomBackground = null;
    }

    /// <summary>The music of the room.</summary>
    public void PlayWorkBgm()
    {
        bool isOwn = SelectRoomID is "room_11" or "room_12" or "room_13" or "room_14" or "room_15";
        AudioExtentions.Play(isOwn ? $"bgm/works_{SelectRoomID.Replace("room_", "", StringComparison.Ordinal)}_bgm" : "bgm/works_bgm");
    }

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
