namespace Game.MiniGame;

/// <summary>The buttons around the cabin.</summary>
public sealed class TapJobGame_MainUI : TapJobGameAbstract
{
    public Node TargetObject = null!;                   // set by the scene file

    /// <summary>The wardrobe is open and hides the room.</summary>
    public bool isShowFullViewMenu { get; set; }

    /// <param name="isAutoMode">The switch itself and the coin box stay as they are.</param>
    public void InteractableUIButton(bool isInteractable, bool isAutoMode)
    {
    }
}
