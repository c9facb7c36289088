using Game.Framework;
using Game.Story;

namespace Game.Engagement;

/// <summary>Everything that a reward can be. Coins and story keys have stores of their own.</summary>
public static class Belongings
{
    /// <summary>Gives it to the player, here alone. Coins and story keys that he cannot hold are not given.</summary>
    public static void Add(string itemId, int count)
    {
        if (itemId == AppItemKey.appitem_coin)
            CoinManager.CoinKeyUpdate_Free(count, sync: false);
        else if (itemId != AppItemKey.appitem_storykey)
            AppItemMnager.AddItemValue(itemId, count, sync: false);
        else if (StoryKeyManager.CheckMinOrMaxOverPossession(count, StoryKeyManager.CheckMode.Free))
            StoryKeyManager.StoryKeyUpdate_Free(count, sync: false);
    }
}
