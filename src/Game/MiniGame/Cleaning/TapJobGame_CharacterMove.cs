using System.Numerics;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>
/// Moves the person who cleans across the floor: to the next piece of dirt, or for a stroll. She walks in a straight line, and then sweeps or walks on.
/// </summary>
public sealed class TapJobGame_CharacterMove : TapJobGameAbstract
{
    // Units per second
    private const float MOVE_TIMESCALE_AUTOMODE = 100f;
    private const float MOVE_TIMESCALE_MANUALMODE = 70f;
    private const float GOTRASH_TIMESCALE = 700f;
    private const float GOTRASH_TIMESCALE_FIVEMODE = 6000f;
    private const float MOVE_TIMESCALE_BLACKMODE = 10000f;

    // Sweeping speeds, relative to the usual one
    private const float CleanFast = 3f;
    private const float CleanAtOnce = 10f;

    private const float SortingOrder_Padding = 162.25f;
    private const string Wall = "Finish";

    /// <summary>Her minimum distance from the edges of the screen.</summary>
    private static readonly Vector2 ScreenMargin = new(238.5f, 324.5f);

    private static readonly Vector2 FirstPlace = new(293f, -326f);

    /// <summary>The free floor at the front of every room: how far it reaches to the left and to the back.</summary>
    private static readonly Vector2 FreeFloor = new(-530f, -95f);

    // Set by the scene file
    public SpineTapJob_Manual SpineCharacter_Manual = null!;
    public SpineTapJob_Auto SpineCharacter_Auto = null!;
    public Node ParentPanel = null!;
    public Node MoveTarget = null!;
    public FloorOutline[] EdgeCollider2Ds = [];
    public Node BreakTapBtton = null!;

    private ViewScreenPostion? _screen;
    private FloorOutline? _outline;
    private Vector2 _from;
    private Vector2 _to;
    private float _distance;
    private float _progress = 1f;
    private bool _isBesideFurniture;

    public bool isUpdateMove { get; set; } = true;

    /// <summary>Requests a new path in the next frame.</summary>
    public bool isMoveReset { get; set; }

    public bool isBreakAnimation => SpineCharacter_Manual.isBreakAnimation;

    /// <summary>Developers' option to sweep very fast.</summary>
    public bool isBlackMode { get => GC_TapJobMainMng.isBlackMode; set => GC_TapJobMainMng.isBlackMode = value; }

    private ViewScreenPostion ScreenPostion => _screen ??= new ViewScreenPostion(ParentPanel, ScreenMargin);

    private bool IsCalled => GC_Trash.isPlayingGoTrashPostionAnimation;

    private float Speed => (IsCalled, GC_TapJobMainMng.isAutoMode) switch
    {
        (true, _) when isBlackMode => MOVE_TIMESCALE_BLACKMODE,
        (_, true) => MOVE_TIMESCALE_AUTOMODE,
        (true, _) when GC_TapJobMainMng.isPlayingFiverMode => GOTRASH_TIMESCALE_FIVEMODE,
        (true, _) => GOTRASH_TIMESCALE,
        _ => MOVE_TIMESCALE_MANUALMODE,
    };

    private float CleanSpeed => isBlackMode ? CleanAtOnce : GC_TapJobMainMng.isPlayingFiverMode ? CleanFast : 1f;

    /// <summary>Starts walking to a position, or for a stroll if none is given.</summary>
    public void CreateMovePositionSetting(Vector2? movePosition)
    {
        if (movePosition is null && _outline is null)
            return;
        _from = MoveTarget.LocalPosition;
        _to = movePosition ?? Stroll();
        _progress = 0f;
        isMoveReset = false;
        _distance = Vector2.Distance(_from, _to);
        if (_distance == 0f)
            return;
        SpineCharacter.Move_PlayFront(_from, _to, IsCalled);
        if (SpineCharacter == SpineCharacter_Manual)
            SpineCharacter_Manual.SetSpeed(Speed, IsCalled);
    }

    /// <summary>Walks to the nearest piece. Returns false if there is none, and starts a stroll.</summary>
    public bool AutoModeNextTrash()
    {
        if (GC_Trash.GetNearTrashTransform(SpineCharacter.Node.WorldPosition) is { } piece)
        {
            GC_Trash.Btn_Trash_Click(piece);
            return true;
        }
        CreateMovePositionSetting(null);
        return false;
    }

    public void SetMoveArea() => _outline = EdgeCollider2Ds[CabinRoom.Of(TapJobGame_MainManager.SelectRoomID).Outline];

    public void InitCharacterPostion()
    {
        MoveTarget.LocalPosition = FirstPlace;
        isMoveReset = true;
    }

    /// <summary>Lets her sit down and talk, unless something else is going on.</summary>
    [FromContent]
    public void Btn_BreakAnimation_Click()
    {
        if (GC_TapJobMainMng.Allows(CabinEvent.BeginBreak))
            GC_TapJobMainMng.PlayBreakAnimation();
    }

    [FromContent]
    public void Btn_BlackMode_Click()
    {
        isBlackMode = !isBlackMode;
        GC_TapJobMainMng.Enable_FeverMode(isBlackMode);
    }

    /// <summary>With the developers' option she goes to the next piece by herself.</summary>
    public void CheckBlackMode()
    {
        if (isBlackMode && !IsCalled && GC_Trash.GetRandomTrashTransform(-1) is { } piece)
            GC_Trash.Btn_Trash_Click(piece);
    }

    public void EnableBreakTapBtton(bool isEnable) => BreakTapBtton.Active = isEnable;

    protected override void OnStart()
    {
        MoveTarget.Part<TriggerEvents>("Feet").TriggerEnter += area =>
        {
            if (area.Node.Tag == Wall && !IsCalled)
                isMoveReset = true;
        };
    }

    protected override void OnScreenChanged() => _screen = null;

    protected override void OnUpdate(float delta)
    {
        if (!isUpdateMove)
            return;
        MoveTarget.Get<SortingGroup>()!.Order = -(int)(MoveTarget.LocalPosition.Y - SortingOrder_Padding);
        if (isBreakAnimation || GC_TapJobMainMng.isAutoMode && !GC_AutoModeEnergy.isAutoModeEnergy)
            return;
        if (isMoveReset || _progress >= 1f)
            Arrive();
        if (_progress < 1f)
            Step(delta);
    }

    private void Step(float delta)
    {
        _progress = _distance == 0f ? 1f : MathF.Min(1f, _progress + delta * Speed / _distance);
        MoveTarget.LocalPosition = Vector2.Lerp(_from, _to, _progress);
    }

    private void Arrive()
    {
        if (!IsCalled)
        {
            SetOut();
            return;
        }
        isUpdateMove = false;
        GC_Trash.TrashCleanAnimation_Play(GoOnAfterClean, CleanSpeed);
    }

    /// <summary>Decides what comes next: a piece that is queued or near, or a stroll. With its spring run down, the clockwork stands still.</summary>
    private void SetOut()
    {
        if (!GC_TapJobMainMng.isAutoMode)
        {
            CreateMovePositionSetting(GC_Trash.GetTrashPos(null));
        }
        else if (GC_AutoModeEnergy.isAutoModeEnergy)
        {
            AutoModeNextTrash();
        }
        else
        {
            GC_Trash.ClearList_Trf_StackTrash();
            SpineCharacter.Move_EnergyZero();
        }
    }

    /// <summary>Continues after a piece, or announces a new rank first.</summary>
    /// <param name="isSwept">False if something else has started meanwhile, or the piece was gone.</param>
    private void GoOnAfterClean(bool isSwept)
    {
        if (isSwept)
            SetOut();
        GC_TapJobMainMng.RefreshHeader();
        if (!GC_TapJobMainMng.RankUpCheck())
            isUpdateMove = true;
    }

    /// <summary>Returns a point on the free floor at the front, or sometimes one beside the furniture, but never twice in a row.</summary>
    private Vector2 Stroll()
    {
        Random chance = World.Current.Chance;
        var least = new Vector2(ScreenPostion.X_Min, ScreenPostion.Y_Min);
        var most = new Vector2(ScreenPostion.X_Max, ScreenPostion.Y_Max);
        bool isInFront = isMoveReset || _isBesideFurniture || chance.Next(101) >= 50;
        _isBesideFurniture = !isInFront;
        Vector2 corner = isInFront ? FreeFloor : _outline!.Points[chance.Next(_outline.Points.Length)];
        var place = new Vector2(float.Lerp(corner.X, most.X, chance.NextSingle()), float.Lerp(least.Y, corner.Y, chance.NextSingle()));
        return Vector2.Clamp(place, least, most);
    }
}
