using System.Collections;
using System.Numerics;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

public sealed partial class TapJobGame_Trash
{
    private const float RewardDelay = 0.6f;
    private const float TapGrowth = 1.8f;
    private const float TapSeconds = 0.18f;
    private const float FlashSeconds = 0.2f;

    /// <summary>Offset from a piece to where she stands to sweep it.</summary>
    private static readonly Vector2 Beside = new(202f, 240f);

    private PuppetEntry? _sweep;
    private SweptTrash? _swept;
    private Action<bool>? _cleanDone;
    private int _uncounted;

    /// <summary>True while a piece is being swept.</summary>
    public bool isCleanAnimation { get; set; }

    /// <summary>True if a piece is waiting to be swept.</summary>
    public bool isPlayingGoTrashPostionAnimation => _queue.Count > 0;

    public bool isStackTrash() => _queue.Count > 1;

    /// <summary>Adds a piece to the queue. If she has nothing else to do, she runs there immediately.</summary>
    public void Btn_Trash_Click(Node trash)
    {
        if (GC_CharacterMove.isBreakAnimation)
            GC_TapJobMainMng.ForcedStopBreakAnimation();
        bool isIdle = _queue.Count == 0 && _sweep is null;
        _queue.AddLast(trash);
        trash.Get<TrashObject>()!.isTrashTap = false;
        if (isIdle)
            GC_CharacterMove.CreateMovePositionSetting(GetTrashPos(trash));
    }

    /// <summary>The position for sweeping a piece; without an argument, for the first one in the queue.</summary>
    public Vector2? GetTrashPos(Node? trash)
    {
        trash ??= _queue.First?.Value;
        return trash.Exists() ? trash.LocalPosition + Beside : null;
    }

    /// <summary>Sweeps the first piece of the queue. The reward is given immediately, and shown a moment later.</summary>
    /// <param name="animationCompleteAction">Called with false if the piece was gone, or sweeping was interrupted.</param>
    public void TrashCleanAnimation_Play(Action<bool> animationCompleteAction, float timeScale)
    {
        Node? piece = _queue.First?.Value;
        if (!piece.Exists())
        {
            ClearList_Trf_StackTrash();
            SetTrashCreateUpdate(true);
            animationCompleteAction(false);
            return;
        }
        _queue.RemoveFirst();
        Vector2 place = piece.WorldPosition;
        Vector2 floorPlace = piece.LocalPosition;
        (int exp, int coins) = SaveState(piece.Name, isSyncSave: !GC_TapJobMainMng.isBlackMode && !GC_TapJobMainMng.isPlayingFiverMode);
        SweptTrash swept = _swept = Swept.Create(ParentPanel.Parent).Get<SweptTrash>()!;
        swept.TakeOver(piece.Get<TrashObject>()!);
        SpineTapJob_CharacterBase sweeper = SpineCharacter;
        PuppetEntry? clean = _sweep = sweeper.Clean_PlayFront(piece.Name, timeScale, 0f);
        piece.Destroy();
        isCleanAnimation = true;
        _cleanDone = animationCompleteAction;
        Tween.Call(Node, RewardDelay / timeScale, () => FlyRewards(place, exp, coins));
        if (clean is null)
        {
            Wait(0f, Complete);
            return;
        }
        clean.EventFired += (_, fired) =>
        {
            if (fired.Name == "ev_smokepuff")
            {
                ShowPuff(floorPlace);
                swept.Fly(sweeper, timeScale);
            }
            if (fired.Name is "ev_smokepuff" or "ev_se")
                PlaySE_ev_smokepuff();
        };
        clean.Completed += _ => Complete();

        void Complete()
        {
            if (_sweep != clean)
                return;                                 // something else has started meanwhile
            _sweep = null;
            isCleanAnimation = false;
            _cleanDone = null;
            if (GC_Tutorial is { TutorialIndex: Tutorial_TapGame.Sweeping } lesson)
                lesson.TrashClean();
            else
                SetTrashCreateUpdate(true);
            animationCompleteAction(true);
        }
    }

    /// <summary>Gives the reward for a piece and removes it from the save, both together.</summary>
    /// <param name="isSyncSave">False for many pieces at once: the missions count them together with the next single one.</param>
    public (int Exp, int Coins) SaveState(string trashName, bool isSyncSave)
    {
        (int exp, int coins) = GC_TapJobMainMng.GetDropCoinAndGetExp(trashName);
        PPManager.Together(() =>
        {
            RemoveTrashPPDatas(trashName);
            GC_TapJobMainMng.AddUserExpAndCoint(exp, coins, sync: false);
            _uncounted = PPManager.GetInt(PPKey.int_TapJob_TempTrashCount, _uncounted) + 1;
            if (!isSyncSave)
            {
                PPManager.SetInt(PPKey.int_TapJob_TempTrashCount, _uncounted);
                return;
            }
            if (PPManager.HasKey(PPKey.int_TapJob_TempTrashCount))
                PPManager.DELETE_KEY(PPKey.int_TapJob_TempTrashCount);
            MissionManager.AddMissionCount(enumMissionPlace.Garbage, _uncounted, sync: false);
            _uncounted = 0;
        });
        return (exp, coins);
    }

    /// <summary>For a fever: sweeps everything at once and fills the floor again.</summary>
    public IEnumerator IE_FeverModeTrashAllCleanAndCreate(Action? complete)
    {
        ClearList_Trf_StackTrash();
        foreach (Node piece in ParentPanel.Children)
        {
            (int exp, int coins) = SaveState(piece.Name, isSyncSave: false);
            FlyRewards(piece.WorldPosition, exp, coins);
            ShowPuff(piece.LocalPosition);
            piece.Destroy();
        }
        GC_TapJobMainMng.RefreshHeader();
        yield return Waits.Seconds(0.3f);
        PPManager.Together(() => Fill(kind: -1));
        yield return Waits.Seconds(0.4f);
        complete?.Invoke();
    }

    /// <summary>Clears the queue; its pieces can be tapped again.</summary>
    public void ClearList_Trf_StackTrash()
    {
        _sweep = null;
        isCleanAnimation = false;
        if (_swept.Exists())
            _swept.Leave();
        foreach (Node piece in _queue)
        {
            if (piece.Exists())
                piece.Get<TrashObject>()!.isTrashTap = true;
        }
        _queue.Clear();
        Action<bool>? done = _cleanDone;
        _cleanDone = null;
        done?.Invoke(false);                            // otherwise she would wait for ever for the end of the interrupted sweep
    }

    /// <summary>Returns a piece that can be taken; -1 for a random one.</summary>
    public Node? GetRandomTrashTransform(int selectIndex)
    {
        NodeList pieces = ParentPanel.Children;
        if (pieces.Count == 0)
            return null;
        Node piece = pieces[selectIndex < 0 ? Chance.Next(pieces.Count) : selectIndex];
        return CanBeTaken(piece) ? piece : null;
    }

    /// <summary>Returns and marks the nearest piece that can be taken.</summary>
    public Node? GetNearTrashTransform(Vector2 target)
    {
        Node? nearest = null;
        foreach (Node piece in ParentPanel.Children)
        {
            if (CanBeTaken(piece) && (nearest is null
                || Vector2.DistanceSquared(piece.WorldPosition, target) <= Vector2.DistanceSquared(nearest.WorldPosition, target)))
                nearest = piece;
        }
        nearest?.Get<TrashObject>()!.EnableTrashEffect(true);
        return nearest;
    }

    /// <summary>Plays the sound of sweeping, which depends on what the outfit sweeps with.</summary>
    public static void PlaySE_ev_smokepuff() => AudioExtentions.Play(TapJobGame_MainManager.Sounds + SoundOf(TapJobGame_MainManager.SelectSkinID));

    internal static string SoundOf(string skinId)
    {
        int number = MiniGameEx.NumberOf(skinId, MiniGameEx.Skin);
        return number switch
        {
            4 or 5 => "broom",
            6 => "ehe",
            7 => "vacuum_cleaner2",
            8 or 9 => "vacuum_cleaner",
            10 => "kiran",
            15 => "sprayer1",
            21 => "pon",
            25 => "skin_25_garagara",
            >= 11 and <= 28 => $"skin_{number}",
            _ => "pon",
        };
    }

    private static bool CanBeTaken(Node piece) => piece.Active && piece.Get<TrashObject>()!.isTrashTap;

    private void Tap(TrashObject piece)
    {
        if (!GC_TapJobMainMng.Allows(CabinEvent.TakeTrash))
            return;
        Vector2 size = piece.Node.Scale;
        piece.Node.ScaleTo(size * TapGrowth, TapSeconds, Ease.InBack).Loops(2, LoopKind.BackAndForth);
        Node flash = piece.Node.Part("trash_effect");
        flash.Active = true;
        Tween.Call(flash, FlashSeconds, () => flash.Active = false);
        Device.Current.Vibrate(Haptic.SoftImpact);
        Btn_Trash_Click(piece.Node);
        AudioManager.PlaySound("minitap");
    }

    /// <summary>Fills the floor to its limit.</summary>
    private void Fill(int kind)
    {
        while (Trash_Create(kind, GetTrashPosition(), isNewTrash: true, isPoyonef: false))
        {
        }
    }

    private void FlyRewards(Vector2 place, int exp, int coins)
    {
        if (GC_MainUI.isShowFullViewMenu || AppScene.HeaderMng is not { } header)
            return;
        header.Animation_MoveCoin(place, coins);
        header.Animation_MoveExp(place, exp);
    }

    private void ShowPuff(Vector2 floorPlace) => Hit_SmokePuff.Create(ParentPanel.Parent).LocalPosition = floorPlace;
}
