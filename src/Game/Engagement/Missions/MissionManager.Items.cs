using Game.Framework;
using Game.Gallery;

namespace Game.Engagement;

/// <summary>Texts for rewards, also used elsewhere.</summary>
public sealed partial class MissionManager
{
    /// <summary>"銅錢300枚"</summary>
    public static string RewardText(Present gift) => $"{AppItemMnager.GetItemData(gift.ItemID)?.ItemName}{gift.Count}{GetUnit(gift.ItemID)}";

    /// <summary>The texts for a reward in a list: name, number, and where it comes from. A picture has no number, and says where it can be seen.</summary>
    public (string Name, string Number, string Remark) WordsOf(EarnedReward reward) => IsPicture(reward)
        ? (GetUIText("App_Mission_Lv100_Reward_ListTitle"), "", GetUIText("App_Mission_Lv100_Reward_ListDescription"))
        : (RewardText(reward.Gives), $"×{reward.Gives.Count}", reward.From);

    /// <summary>The measure word for an item: coins, keys and tickets have different ones.</summary>
    public static string GetUnit(string itemId)
    {
        return GlobalText.Get_Common(
            Has("storykey") ? "App_Item_Unit_3"
            : Has("ticket") || itemId == AppItemKey.appitem_adskip ? "App_Item_Unit_4"
            : Has("coin") || itemId == AppItemKey.appitem_piece ? "App_Item_Unit_2"
            : "App_Item_Unit_1");

        bool Has(string part) => itemId.Contains(part, StringComparison.Ordinal);
    }

    private static bool IsPicture(EarnedReward reward) => reward.Gives.ItemID == GalleryDataManager.Reward;
}
