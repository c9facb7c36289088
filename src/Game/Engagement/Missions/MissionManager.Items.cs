using Game.Framework;
using Game.Gallery;

namespace Game.Engagement;

/// <summary>How rewards look and are counted, also elsewhere.</summary>
public sealed partial class MissionManager
{
    /// <summary>"銅錢300枚"</summary>
    public static string RewardText(Present gift) => $"{AppItemMnager.GetItemData(gift.ItemID)?.ItemName}{gift.Count}{GetUnit(gift.ItemID)}";

    /// <summary>A reward in a list: what it is, how many, and where it comes from. Of a picture there is one, and it says where it hangs.</summary>
    public (string Name, string Number, string Remark) WordsOf(EarnedReward reward) => IsPicture(reward)
        ? (GetUIText("App_Mission_Lv100_Reward_ListTitle"), "", GetUIText("App_Mission_Lv100_Reward_ListDescription"))
        : (RewardText(reward.Gives), $"×{reward.Gives.Count}", reward.From);

    /// <summary>The word behind a number of these: coins and tickets are counted otherwise than other things.</summary>
    public static string GetUnit(string itemId)
    {
        bool isFlat = itemId is AppItemKey.appitem_adskip or AppItemKey.appitem_piece
            || itemId.Contains("ticket", StringComparison.Ordinal) || itemId.Contains("coin", StringComparison.Ordinal);
        return GlobalText.Get_Common(isFlat ? "App_Item_Unit_2" : itemId.Contains("storykey", StringComparison.Ordinal) ? "App_Item_Unit_3" : "App_Item_Unit_1");
    }

    private static bool IsPicture(EarnedReward reward) => reward.Gives.ItemID == GalleryDataManager.Reward;
}
