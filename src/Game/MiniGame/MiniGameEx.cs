using System.Globalization;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>Which costumes and rooms the player owns: a digit for each, '0' while he has not got it.</summary>
public static class MiniGameEx
{
    private const char NotOwned = '0';

    /// <param name="skinId">"skin_03", or its number alone.</param>
    /// <param name="value">"1": owned; "2": and shared. A digit only rises.</param>
    public static void SaveSkinData(string skinId, string value, bool sync) => Raise(PPKey.string_Minigame_SkinData, "skin_", skinId, value, sync);

    /// <param name="roomId">"room_03", or its number alone.</param>
    public static void SaveRoomData(string roomId, string value, bool sync) => Raise(PPKey.string_Minigame_RoomData, "room_", roomId, value, sync);

    private static void Raise(string key, string prefix, string id, string value, bool sync)
    {
        if (!int.TryParse(id.Replace(prefix, "", StringComparison.Ordinal), CultureInfo.InvariantCulture, out int number) || number < 1
            || value is not [var digit])
            return;
        char[] owned = PPManager.GetString(key).PadRight(number, NotOwned).ToCharArray();
        if (owned[number - 1] >= digit)
            return;
        owned[number - 1] = digit;
        PPManager.SetString(key, new string(owned), autoSave: true, autoSync: sync);
    }
}
