using System.Globalization;
using Game.App;

namespace Game.MiniGame;

/// <summary>Shows how much an advert adds to the wages.</summary>
public sealed class ResultMovieAds : ExtendedBehaviour
{
    // Set by the template
    public Text Text_Main = null!;
    public Text Text_Before = null!;
    public Text Text_Coin = null!;
    public Image Factor = null!;

    public void Show(string text, int coins, int raised, Sprite factor)
    {
        Text_Main.Value = text;
        Text_Before.Value = coins.ToString("#,0", CultureInfo.InvariantCulture);
        Text_Coin.Value = raised.ToString("#,0", CultureInfo.InvariantCulture);
        Factor.Sprite = factor;
    }
}
