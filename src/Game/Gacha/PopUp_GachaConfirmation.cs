using System.Globalization;
using Game.App;

namespace Game.Gacha;

/// <summary>Shows the price of a draw, and what remains after it.</summary>
public sealed class PopUp_GachaConfirmation : ExtendedBehaviour
{
    // Set by the template
    public Sprite CoinSprite = null!;
    public Sprite TicketSprite = null!;
    public Image Image_Required = null!;
    public Image Image_Required_Small = null!;
    public Image Image_Required_Small2 = null!;
    public Text Text_Required = null!;
    public Text Text_Before = null!;
    public Text Text_After = null!;

    public void SetImageAndNumber(GachaType type, int amount)
    {
        if (type is not (GachaType.Coin or GachaType.Ticket))
            return;
        bool isTicket = type == GachaType.Ticket;
        foreach (Image image in (Image[])[Image_Required, Image_Required_Small, Image_Required_Small2])
            image.Sprite = isTicket ? TicketSprite : CoinSprite;
        int held = isTicket ? SM_Gacha.Tickets : CoinManager.GetCoinSumValue;
        Text_Required.Value = SM_Gacha.Times(amount);
        Text_Before.Value = isTicket ? held.ToString(CultureInfo.InvariantCulture) : HeaderManager.Amount(held);
        Text_After.Value = HeaderManager.Amount(held - amount);
    }
}
