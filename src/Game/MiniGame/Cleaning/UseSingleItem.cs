using System.Globalization;
using Game.App;

namespace Game.MiniGame;

/// <summary>The body of a popup that shows the item to use, and how many will be left.</summary>
public sealed class UseSingleItem : ExtendedBehaviour
{
    public AppItemIcon Icon = null!;                    // set by the template

    public Text Footer_RemoveText_Before => Node.Part<Text>("Footer_Remove/Value_01");

    public Text Footer_RemoveText_After => Node.Part<Text>("Footer_Remove/Value_02");

    /// <summary>Returns false if the player has too few. In the tutorial he always has enough.</summary>
    public bool Init_UseItem(string itemKey, int useCount, bool isTutorial)
    {
        AppItemData item = AppItemMnager.GetItemData(itemKey)!;
        Icon.SetIcon(AppItemMnager.GetItemSprite(itemKey), 0, isEnbaleFrame: true);
        Node.Part<Text>("Text_Name").Value = item.ItemName;
        Node.Part<Text>("Text_Description").Value = item.DescriptionLines;
        int before = isTutorial ? useCount : item.HaveValue ?? 0;
        Footer_RemoveText_Before.Value = Text(before);
        Footer_RemoveText_After.Value = Text(Math.Max(0, before - useCount));
        return before >= useCount;

        static string Text(int count) => count.ToString("N0", CultureInfo.InvariantCulture);
    }
}
