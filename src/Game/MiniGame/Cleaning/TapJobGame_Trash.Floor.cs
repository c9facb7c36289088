using System.Numerics;
using Game.Framework;

namespace Game.MiniGame;

public sealed partial class TapJobGame_Trash
{
    /// <summary>The dirt of the first lesson.</summary>
    private static readonly (int Kind, Vector2 Place)[] LessonTrash =
        [(TrashKind.Paper, new(-218f, -552f)), (TrashKind.Letter, new(760f, -500f)), (TrashKind.Gold, new(571f, -297f))];

    /// <summary>Pieces closer together than this cover each other.</summary>
    private const float Room = 150f;

    private const int MostDraws = 20;

    private int[] _areas = [];

    /// <summary>Shows the saved dirt, and what has come since.</summary>
    public void Init_CreateTrash()
    {
        SetTrashCreateUpdate(false);
        _isSetAside = false;
        ClearList_Trf_StackTrash();
        ClearFloor();
        SetTrashPosition();
        if (GC_Tutorial is { TutorialIndex: Tutorial_TapGame.Sweeping })
            TutorialTrash();
        else
            RandomTrash(isPoyonef: false);
    }

    /// <summary>Determines where dirt can lie in this room.</summary>
    public void SetTrashPosition() => _areas = CabinRoom.Of(TapJobGame_MainManager.SelectRoomID).Areas;

    /// <summary>Returns a random position on the floor, if possible not on another piece.</summary>
    public Vector2 GetTrashPosition()
    {
        Vector2 best = default;
        float most = -1f;
        for (int i = 0; i < MostDraws && most < Room; i++)
        {
            Vector2 place = TrashCreateArea[_areas[Chance.Next(_areas.Length)]].Draw(Chance);
            float room = RoomAt(place);
            if (room > most)
                (best, most) = (place, room);
        }
        return best;
    }

    /// <summary>Shows the saved pieces.</summary>
    /// <param name="isPoyonef">If true, each lands in a cloud of dust.</param>
    public void RandomTrash(bool isPoyonef)
    {
        string saved = PPManager.GetString(PPKey.string_TapJob_Trash);
        _floor.Clear().AppendJoin("", saved.Where(digit => digit is >= '0' and <= '2').Take(MiniGameEx.MAX_TRASH_COUNT));
        foreach (char digit in _floor.ToString())
            Trash_Create(digit - '0', GetTrashPosition(), isNewTrash: false, isPoyonef);
        SetTrashCreateUpdate(true);
        RandomTrash_Create_OnPause(isNewTrash: true);
    }

    /// <summary>Adds a piece when the timer fires.</summary>
    public void RandomTrash_Create(float second)
    {
        PPManager.SetDataTime(PPKey.time_TapJob_LastTrashCreate, NowDateTime, autoSave: false);
        Trash_Create(-1, GetTrashPosition(), isNewTrash: true, isPoyonef: false);
    }

    /// <summary>Adds the pieces that came while the cabin was closed or the game was paused.</summary>
    public void RandomTrash_Create_OnPause(bool isNewTrash)
    {
        if (TrashCreateTimer is not { isFlg_UpdateTimeCount: true } timer)
            return;
        DateTime now = NowDateTime;
        int missing = PPManager.GetDataTime(PPKey.time_TapJob_LastTrashCreate) is { } last
            ? (int)Math.Min((now - last).TotalSeconds / GC_TapJobMainMng.GetTrashCreateTimer(), MiniGameEx.MAX_TRASH_COUNT)
            : 1;
        PPManager.SetDataTime(PPKey.time_TapJob_LastTrashCreate, now, autoSave: false);
        timer.Reset_Time();
        for (; missing > 0 && !IsFull; missing--)
            Trash_Create(-1, GetTrashPosition(), isNewTrash, isPoyonef: false);
    }

    /// <summary>Adds a piece. A new one is also saved; if the floor is full, it is not added, and the result is false.</summary>
    /// <param name="trashIndex">Its kind; -1 for a random one.</param>
    public bool Trash_Create(int trashIndex, Vector2 trashPosition, bool isNewTrash, bool isPoyonef)
    {
        if (isNewTrash && IsFull)
            return false;
        int kind = trashIndex < 0 ? GC_TapJobMainMng.GetTrashRarity() : Math.Min(trashIndex, TrashKind.Gold);
        TrashObject piece = TrashObject.Create(ParentPanel).Get<TrashObject>()!;
        piece.TrashSetting(TrashSprite[kind], trashPosition, isNewTrash || isPoyonef);
        piece.AddEventTrigger(() => Tap(piece));
        if (isNewTrash)
            AddTrashPPDatas((char)('0' + kind));
        return true;
    }

    public void TutorialTrash()
    {
        _floor.Clear();
        foreach ((int kind, Vector2 place) in LessonTrash)
        {
            _floor.Append(kind);
            Trash_Create(kind, place, isNewTrash: false, isPoyonef: false);
        }
    }

    /// <summary>Deletes all pieces, also from the save.</summary>
    public void AllTrashDelete()
    {
        ClearList_Trf_StackTrash();
        PPManager.DELETE_KEY(PPKey.string_TapJob_Trash, autoSync: true);
        _floor.Clear();
        ClearFloor();
    }

    /// <summary>The device's date: a wrong one can gain a full floor of dirt at most.</summary>
    private static DateTime NowDateTime => Clock.Date;

    /// <summary>Distance to the nearest piece.</summary>
    private float RoomAt(Vector2 place)
    {
        float room = Room;
        foreach (Node piece in ParentPanel.Children)
            room = MathF.Min(room, Vector2.Distance(piece.LocalPosition, place));
        return room;
    }

    private void ClearFloor()
    {
        foreach (Node piece in ParentPanel.Children)
            piece.Destroy();
    }

    private void AddTrashPPDatas(char value)
    {
        _floor.Append(value);
        SaveFloor();
        if (IsFull && !_isSetAside && PPManager.HasKey(PPKey.time_TapJob_LastTrashCreate))
            PPManager.DELETE_KEY(PPKey.time_TapJob_LastTrashCreate, autoSync: true);
        RunTimer();
    }

    private void RemoveTrashPPDatas(string trashName)
    {
        int place = _floor.ToString().IndexOf((char)('0' + TrashKind.Of(trashName)));
        if (place >= 0)
            _floor.Remove(place, 1);
        SaveFloor();
        RunTimer();
    }

    private void SaveFloor()
    {
        if (!_isSetAside)
            PPManager.SetString(PPKey.string_TapJob_Trash, _floor.ToString());
    }
}
