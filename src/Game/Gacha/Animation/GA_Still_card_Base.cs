using Game.Framework;
using Game.Ui;

namespace Game.Gacha;

/// <summary>What a draw and the gallery know of a card that moves.</summary>
public abstract class GA_Still_card_Base : WaitBehaviour
{
    public UIButton uiBtn = null!;                      // set by the template

    /// <summary>Comes when the player closes it.</summary>
    public Action? AcEndAnimation { get; set; }

    public void btnEnable(bool enable) => uiBtn.Interactable = enable;
}
