using System.Globalization;
using Game.App;
using Game.Framework;

namespace Game.Shop;

/// <summary>
/// The body of a popup that asks for a number, for exchanging items or for using them to shorten a wait. It shows what the player has before and after; the
/// caller does the rest.
/// </summary>
public sealed partial class UseMultipleItems : UseMultipleItemsBase
{
    private UnitChoice _units;

    /// <summary>The selected number.</summary>
    public int ValueCount => _units.Count;

    /// <summary>The popup around it, whose OK button is disabled while the number is 0.</summary>
    public PopUp_Common? _Popup { get; set; }

    /// <summary>Called after each change with whether the number is more than 0.</summary>
    public Action<bool>? ConsumeAction { get; private set; }

    public TimeSpan TimeRemaining { get; private set; }

    /// <summary>The time saved by one item.</summary>
    public TimeSpan ConsumptionTime { get; private set; }

    public int ShortenedMinutes => (int)ConsumptionTime.TotalMinutes;

    public TimeSpan GetReducedTime => ValueCount * ConsumptionTime;

    public TimeSpan GetTimeRemaining => TimeRemaining - GetReducedTime;

    /// <param name="limit">The maximum number of units; -1 for as many as the player can pay for and hold.</param>
    public void Init_ItemExchange(string addItem, string removeItem, int addValue, int removeValue, int limit)
    {
        int room = Belongings.Most(addItem);
        _units = new UnitChoice(1, limit == ShopData.Unlimited ? room : limit, addValue, Belongings.Held(addItem), room, removeValue, Belongings.Held(removeItem));
        Sprite icon = AppItemMnager.GetItemSprite(addItem);
        SetFooter_Add(GlobalText.Get_Common("popup_possession"), icon);
        SetFooter_Remove(GlobalText.Get_Common("popup_consumed"), AppItemMnager.GetItemSprite(removeItem));
        ShowBefore(Number(_units.AddItem_HaveValue), Number(_units.RemoveItem_HaveValue));
        Icon.SetIcon(icon, 0, isEnbaleFrame: true);
        Icon.ValueText!.Value = "";
        Step = Btn_Event_ItemExchange;
        Btn_Event_ItemExchange(0);
    }

    public void Init_TimeSavings(string item, TimeSpan remaining, Action<bool>? consume)
    {
        ConsumeAction = consume;
        TimeRemaining = remaining;
        ConsumptionTime = TimeSpan.FromMinutes(item == AppItemKey.appitem_gingerale_candy ? 1 : 10);
        int held = Belongings.Held(item);
        _units = new UnitChoice(0, Math.Min(held, UsefulFor(remaining)), 0, 0, 0, 1, held);
        Sprite icon = AppItemMnager.GetItemSprite(item);
        SetFooter_Add(GlobalText.Get_Common("popup_remainder"), icon: null);
        SetFooter_Remove(GlobalText.Get_Common("popup_consumed"), icon);
        ShowBefore(Hours(remaining), Number(held));
        Icon.SetIcon(icon, 0, isEnbaleFrame: true);
        Icon.ValueText!.Value = "";
        Step = Btn_Event_TimeRemaining;
        Btn_Event_TimeRemaining(0);
    }

    /// <summary>How many items shorten this time. The last one may save more than is left.</summary>
    public int UsefulFor(TimeSpan remaining) => remaining <= TimeSpan.Zero ? 0 : (int)(remaining / ConsumptionTime) + 1;

    /// <summary>Sets the row for what the player gets; without a picture it is time.</summary>
    public void SetFooter_Add(string title, Sprite? icon)
    {
        SetRow("Footer_Add", title, icon);
        foreach (string value in (string[])["Value_01", "Value_02"])
        {
            Node row = Node.Part($"Footer_Add/{value}");
            row.Part("Icon").Active = icon is not null;
            row.Part("Icon_Time").Active = icon is null;
        }
        SetUI(isTime: icon is null);
    }

    public void SetFooter_Remove(string title, Sprite? icon) => SetRow("Footer_Remove", title, icon);

    private static string Number(long amount) => amount.ToString("#,0", CultureInfo.InvariantCulture);

    private static string Hours(TimeSpan time) => time < TimeSpan.Zero ? "00:00:00" : $"{(int)time.TotalHours:00}:{time.Minutes:00}:{time.Seconds:00}";

    private void Btn_Event_ItemExchange(int number)
    {
        Change(number);
        _Popup?.SetBtn_Lock(PopupBtnIndex.Btn1, ValueCount == 0);
        ValueText.Value = Number(ValueCount);
        ShowAfter(Number(_units.HasAfter), Number(_units.PurseAfter));
    }

    private void Btn_Event_TimeRemaining(int number)
    {
        Change(number);
        ValueText.Value = Hours(GetReducedTime);
        ShowAfter(Hours(GetTimeRemaining), Number(_units.PurseAfter));
        ConsumeAction?.Invoke(ValueCount > 0);
    }

    private void Change(int number)
    {
        _units = number switch
        {
            One => _units.More(),
            Most => _units.Maximum(),
            -One => _units.Fewer(),
            -Most => _units with { Count = 0 },
            _ => _units,
        };
        ShowButtons(_units.CanHaveMore, ValueCount > 0);
    }

    private void SetRow(string row, string title, Sprite? icon)
    {
        Node.Part<Text>($"{row}/Text/Text").Value = title;
        if (icon is null)
            return;
        Node.Part<Image>($"{row}/Value_01/Icon").Sprite = icon;
        Node.Part<Image>($"{row}/Value_02/Icon").Sprite = icon;
    }

    private void ShowBefore(string gained, string spent)
    {
        Node.Part<Text>("Footer_Add/Value_01/Text").Value = gained;
        Node.Part<Text>("Footer_Remove/Value_01/Text").Value = spent;
    }

    private void ShowAfter(string gained, string spent)
    {
        Node.Part<Text>("Footer_Add/Value_02/Text").Value = gained;
        Node.Part<Text>("Footer_Remove/Value_02/Text").Value = spent;
    }
}
