using Game.App;

namespace Game.MiniGame;

/// <summary>Base class for the parts of the cleaning game, with access to the manager and the other parts.</summary>
public abstract class TapJobGameAbstract : ExtendedBehaviour
{
    private TapJobGame_MainManager? _manager;

    public TapJobGame_MainManager GC_TapJobMainMng =>
        _manager ??= Tree.Find("SceneManager/TapJob")!.Get<TapJobGame_MainManager>()!;

    public SM_MiniGame SceneManager => GC_TapJobMainMng.SceneManager;

    public TapJobGame_Trash GC_Trash => GC_TapJobMainMng.GC_Trash;

    public TapJobGame_MainUI GC_MainUI => GC_TapJobMainMng.GC_MainUI;

    public TapJobGame_CharacterMove GC_CharacterMove => GC_TapJobMainMng.GC_CharacterMove;

    public TapJob_AutoModeEnergy GC_AutoModeEnergy => GC_TapJobMainMng.GC_AutoModeEnergy;

    public TapJobGame_Mining GC_Mining => GC_TapJobMainMng.GC_Mining;

    /// <summary>Null if the tutorial was already finished when the cabin was opened.</summary>
    public Tutorial_TapGame? GC_Tutorial => GC_TapJobMainMng.GC_Tutorial;

    public SpineTapJob_CharacterBase SpineCharacter => GC_TapJobMainMng.SpineCharacter;
}
