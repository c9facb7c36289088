using System.Globalization;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>Constants of both games, and the saved digits for owned costumes and rooms: '0' means not owned.</summary>
public static partial class MiniGameEx
{
    public const int ITEM_BELL_GOLD_EXP = 5000;
    public const int ITEM_BELL_SILVER_EXP = 1500;

    // Seconds
    public const int ITEM_FEVER_EX_TIME = 10;
    public const int ITEM_FEVER_NORMA_TIME = 8;

    public const int MAX_TRASH_COUNT = 20;

    // Seconds between two pieces of trash
    public const float TRASH_TIMERATE = 10f;
    public const float TRASH_TIMERATE_FEVER = 0.3f;

    public const int TAPGAME_DROP_COIN_MIN_N = 1;
    public const int TAPGAME_DROP_COIN_MAX_N = 1;
    public const int TAPGAME_DROP_COIN_MIN_R = 3;
    public const int TAPGAME_DROP_COIN_MAX_R = 5;
    public const int TAPGAME_DROP_COIN_MIN_SR = 7;
    public const int TAPGAME_DROP_COIN_MAX_SR = 10;
    public const int TAPGAME_DROP_EXP_N = 20;
    public const int TAPGAME_DROP_EXP_R = 25;
    public const int TAPGAME_DROP_EXP_SR = 50;

    // Of 10,000 pieces. In these names, gold means a letter, and rainbow means gold

    /// <summary>Letters and gold together.</summary>
    public const int TAPGAME_DROPRATE_GOLD = 1950;

    /// <summary>Gold alone.</summary>
    public const int TAPGAME_DROPRATE_RAINBOW = 50;

    // Seconds
    public const int TAPGAME_AUTOMODE_ENERGY_SP = 3600;
    public const int TAPGAME_AUTOMODE_CHARGEENERGY = 300;

    /// <summary>Charges a day.</summary>
    public const int TAPGAME_AUTOMODE_MAXCHARGE = 5;

    // Coins for finds that the player already has, by rarity
    public const int TIMEGAME_CONVERT_COIN_1 = 50;
    public const int TIMEGAME_CONVERT_COIN_2 = 100;
    public const int TIMEGAME_CONVERT_COIN_3 = 300;
    public const int TIMEGAME_MANUAL_ASSIST_COIN = 20;

    // The ranks that unlock the third and fourth shift, and each workplace
    public const int TIMEGAME_SHIFT_1_UNLOCK_LV = 10;
    public const int TIMEGAME_SHIFT_2_UNLOCK_LV = 20;
    public const int TIMEGAME_SPOT_UNLOCK_LV_DINING = 0;
    public const int TIMEGAME_SPOT_UNLOCK_LV_KITCHIN = 10;
    public const int TIMEGAME_SPOT_UNLOCK_LV_LOBBY = 20;
    public const int TIMEGAME_SPOT_UNLOCK_LV_BAR = 30;

    internal const string Skin = "skin_";
    internal const string Room = "room_";
    internal const char NotOwned = '0';

    /// <param name="skinId">"skin_03", or its number alone.</param>
    /// <param name="value">"1": owned; "2": owned and shared. A digit never goes down.</param>
    public static void SaveSkinData(string skinId, string value) => Raise(PPKey.string_Minigame_SkinData, NumberOf(skinId, Skin), value);

    /// <param name="roomId">"room_03", or its number alone.</param>
    public static void SaveRoomData(string roomId, string value) => Raise(PPKey.string_Minigame_RoomData, NumberOf(roomId, Room), value);

    /// <summary>The digit of a skin; empty if the saved text is too short, which means not owned.</summary>
    public static string GetSkinStatus(string skinId) => StatusOf(PPKey.string_Minigame_SkinData, NumberOf(skinId, Skin));

    public static string GetRoomStatus(string roomId) => StatusOf(PPKey.string_Minigame_RoomData, NumberOf(roomId, Room));

    /// <summary>0 if it is not a number.</summary>
    internal static int NumberOf(string id, string prefix) =>
        int.TryParse(id.Replace(prefix, "", StringComparison.Ordinal), CultureInfo.InvariantCulture, out int number) && number > 0 ? number : 0;

    private static void Raise(string key, int number, string value)
    {
        string owned = PPManager.GetString(key).PadRight(number, NotOwned);
        if (number > 0 && value is [var digit] && owned[number - 1] < digit)
            PPManager.SetString(key, owned.WithStatus(number - 1, digit - NotOwned), autoSync: true);
    }

    private static string StatusOf(string key, int number) =>
        number > 0 && PPManager.GetString(key) is var owned && number <= owned.Length ? owned.Substring(number - 1, 1) : "";
}
