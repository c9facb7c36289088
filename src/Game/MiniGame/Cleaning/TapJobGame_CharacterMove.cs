using System.Numerics;

namespace Game.MiniGame;

/// <summary>Takes whoever cleans over the floor: to the next piece, or for a stroll.</summary>
public sealed class TapJobGame_CharacterMove : TapJobGameAbstract
{
    // Set by the scene file
    public SpineTapJob_Manual SpineCharacter_Manual = null!;
    public SpineTapJob_Auto SpineCharacter_Auto = null!;
    public Node MoveTarget = null!;
    public Node BreakTapBtton = null!;

    public bool isUpdateMove { get; set; } = true;

    public bool isMoveReset { get; set; }

    public void CreateMovePositionSetting(Vector2? movePosition)
    {
    }

    /// <summary>Sends him to the nearest piece, or for a stroll when there is none.</summary>
    public bool AutoModeNextTrash() => false;

    public void SetMoveArea()
    {
    }

    public void InitCharacterPostion()
    {
    }
}
