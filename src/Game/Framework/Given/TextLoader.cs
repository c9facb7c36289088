// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public static partial class TextLoader
{
    public static Dictionary<string, string> ParseFromTextAssetToDictionary(string text) =>
        ParseFromArrayToDictionary(ParseFromTextAsset(text) ?? Grid.Empty, startFrom: 1);
}
