using System.Globalization;
using Game.App;

namespace Game.Story;

/// <summary>How many keys of each kind the player has.</summary>
public sealed class PopUp_HaveStorykey : ExtendedBehaviour
{
    // Set by the template
    public Text Text_Total = null!;
    public Text Text_Free = null!;
    public Text Text_Purchase = null!;

    protected override void OnCreated()
    {
        json_StoryKey keys = StoryKeyManager.GetStoryKey;
        Text_Total.Value = Number(keys.Stock + keys.TimeKey);
        Text_Free.Value = Number(keys.StockFree + keys.TimeKey);
        Text_Purchase.Value = Number(keys.StockPurchase);
    }

    private static string Number(int keys) => keys.ToString(CultureInfo.InvariantCulture);
}
