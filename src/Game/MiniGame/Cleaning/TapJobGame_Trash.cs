using System.Text;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>
/// The dirt on the floor: it appears over time, waits to be swept, and then gives its reward. A saved text of digits holds what lies there; the pieces are only
/// its view.
/// </summary>
public sealed partial class TapJobGame_Trash : TapJobGameAbstract
{
    /// <summary>Values that are uploaded when the player leaves, since a single piece is not worth a request.</summary>
    private static readonly string[] EarnedKeys =
        [PPKey.int_Mission_Daily_Garbage, PPKey.int_Mission_Garbage, PPKey.json_User_Coin, PPKey.json_UserInfo, PPKey.string_TapJob_Trash];

    // Set by the scene file
    public Class_CreateArea[] TrashCreateArea = [];
    public Node ParentPanel = null!;
    public Template TrashObject = null!;

    /// <summary>The first drawing of each kind.</summary>
    public Sprite[] TrashSprite = [];
    public Template Hit_SmokePuff = null!;
    public Template Swept = null!;

    private readonly StringBuilder _floor = new();
    private readonly LinkedList<Node> _queue = [];
    private bool _mayCreate;

    /// <summary>Adds the next piece; null until the floor is known.</summary>
    public EasyTimer? TrashCreateTimer { get; private set; }

    public Node GetParentPanel => ParentPanel;

    /// <summary>The number of pieces on the floor, which all limits refer to.</summary>
    public int Count => _floor.Length;

    private static Random Chance => World.Current.Chance;

    private bool IsFull => Count >= MiniGameEx.MAX_TRASH_COUNT;

    /// <summary>Determines where dirt can lie, and creates the timer without starting it.</summary>
    public void Init_TrashCreateArea()
    {
        SetTrashCreateTimer(isInitData: true);
        OnScreenChanged();
    }

    /// <summary>Creates the timer, or restarts it at the current rate.</summary>
    public void SetTrashCreateTimer(bool isInitData)
    {
        if (isInitData)
            GC_TapJobMainMng.UpdateLvBonus();
        else if (TrashCreateTimer is null)
            return;
        _mayCreate &= !isInitData;
        TrashCreateTimer = new EasyTimer(GC_TapJobMainMng.GetTrashCreateTimer(), RandomTrash_Create);
        RunTimer();
        if (!isInitData && GC_TapJobMainMng.isPlayingFiverMode)
            RandomTrash_Create(0f);
    }

    /// <summary>Starts or stops the timer. On a full floor no dirt appears in any case.</summary>
    public void SetTrashCreateUpdate(bool isCreateUpdate)
    {
        _mayCreate = isCreateUpdate;
        RunTimer();
    }

    /// <summary>Uploads everything that was earned.</summary>
    public static void UpdateDB() => AWS_APIManager.AWS_APIManagerInstance?.UpdateMultiple(null, EarnedKeys);

    protected override void OnScreenChanged()
    {
        var screen = new ViewScreenPostion(ParentPanel);
        foreach (Class_CreateArea area in TrashCreateArea)
            area.Fit(ParentPanel, screen, TrashSprite[TrashKind.Paper].Size / 2f);
    }

    protected override void OnUpdate(float delta) => TrashCreateTimer?.Update_RealTime();

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused && TrashCreateTimer is not null)
            RandomTrash_Create_OnPause(isNewTrash: true);
    }

    protected override void OnDisabled()
    {
        AppScene.HeaderMng?.Animation_MoveCoinDestroy();
        AppScene.HeaderMng?.Animation_AddTextDestroy();
        UpdateDB();
    }

    private void RunTimer() => TrashCreateTimer?.isFlg_UpdateTimeCount = _mayCreate && !IsFull;
}
