using Game.Framework;
using Game.Ui;

namespace Game.Gacha;

/// <summary>Base class for animated cards, as draws and the gallery use them.</summary>
public abstract class GA_Still_card_Base : WaitBehaviour
{
    public UIButton uiBtn = null!;                      // set by the template

    /// <summary>Called when the player closes it.</summary>
    public Action? AcEndAnimation { get; set; }

    public void btnEnable(bool enable) => uiBtn.Interactable = enable;
}
