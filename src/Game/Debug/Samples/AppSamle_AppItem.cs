using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Debug;

/// <summary>Reads and changes what the player owns. If the kind of thing is not known, use <see cref="Belongings"/>.</summary>
public sealed class AppSamle_AppItem : ExtendedBehaviour<SM_AppSamle>
{
    private const string Ticket = "appitem_gachaticket";

    [FromContent]
    public void Sample_Item()
    {
        LogTicket();
        AppItemMnager.AddItemValue(Ticket, 10, sync: true);
        LogTicket();
        AppItemMnager.RemoveItemValue(Ticket, 10, sync: true);
        LogTicket();
    }

    /// <summary>Sends several changes to the back end in one request.</summary>
    [FromContent]
    public void Sample_Item_UpdateDB()
    {
        Belongings.Give(Ticket, 10, sync: false);
        Belongings.Give(AppItemKey.appitem_coin, 10, sync: false);
        AWS_APIManager.AWS_APIManagerInstance?.UpdateMultiple(isDone => DebugEx.Log($"UpdateMultiple :: {isDone}"), PPKey.json_User_Coin);
    }

    private static void LogTicket()
    {
        AppItemData item = AppItemMnager.GetItemData(Ticket)!;
        DebugEx.Log($"{item.ItemName} × {item.HaveValueToString}");
    }
}
