using Game.Framework;

namespace Game.Engagement;

/// <summary>How rewards look and are counted, also elsewhere.</summary>
public sealed partial class MissionManager
{
    /// <summary>The word behind a number of these: coins and tickets are counted otherwise than other things.</summary>
    public static string GetUnit(string itemId)
    {
        bool isFlat = itemId is AppItemKey.appitem_adskip or AppItemKey.appitem_piece
            || itemId.Contains("ticket", StringComparison.Ordinal) || itemId.Contains("coin", StringComparison.Ordinal);
        return GlobalText.Get_Common(isFlat ? "App_Item_Unit_2" : itemId.Contains("storykey", StringComparison.Ordinal) ? "App_Item_Unit_3" : "App_Item_Unit_1");
    }
}
