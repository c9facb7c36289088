// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class TextLoader
{
    public static Dictionary<string, string> ParseFromTextAssetToDictionary(string text) =>
        ParseFromArrayToDictionary(ParseFromTextAsset(text) ?? Grid.Empty, startFrom: 1);
}
