using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Two items to choose from, each with the number that the player has.</summary>
public sealed partial class MiniGameAnime_ItemSelection : ExtendedBehaviour<SM_MiniGame>
{
    // Set by the template
    public UIButton btn_ItemL = null!;
    public UIButton btn_ItemS = null!;

    private bool _isCounted = true;

    public string ItemL_AppItemKey { get; private set; } = "";

    public string ItemS_AppItemKey { get; private set; } = "";

    public AppItemIcon ItemL_AppItemIcon => btn_ItemL.Node.Part<AppItemIcon>("ItemIcon");

    public AppItemIcon ItemS_AppItemIcon => btn_ItemS.Node.Part<AppItemIcon>("ItemIcon");

    /// <param name="count">Shown instead of the number that the player has.</param>
    public void Setting_BtnItemL(string itemKey, Action? clickAction, int? count = null)
    {
        ItemL_AppItemKey = itemKey;
        Setting(btn_ItemL, ItemL_AppItemIcon, itemKey, clickAction, count);
    }

    public void Setting_BtnItemS(string itemKey, Action? clickAction, int? count = null)
    {
        ItemS_AppItemKey = itemKey;
        Setting(btn_ItemS, ItemS_AppItemIcon, itemKey, clickAction, count);
    }

    /// <summary>Updates the numbers.</summary>
    public void UpdateHaveValue()
    {
        if (ItemL_AppItemKey != "")
            ItemL_AppItemIcon.SetValue(HaveValue(ItemL_AppItemKey), isChangeTextColor: false);
        if (ItemS_AppItemKey != "")
            ItemS_AppItemIcon.SetValue(HaveValue(ItemS_AppItemKey), isChangeTextColor: false);
    }

    /// <summary>The player may have used some elsewhere since this was last open.</summary>
    protected override void OnEnabled()
    {
        if (_isCounted)
            UpdateHaveValue();
    }

    private static int HaveValue(string itemKey) => AppItemMnager.GetItemData(itemKey)?.HaveValue ?? 0;

    private void Setting(UIButton button, AppItemIcon icon, string itemKey, Action? clickAction, int? count)
    {
        _isCounted = count is null;
        icon.SetIcon(AppItemMnager.GetItemSprite(itemKey)!, count ?? HaveValue(itemKey), isEnbaleFrame: false);
        if (clickAction is null)
            return;
        button.SetListener(clickAction);
    }
}
