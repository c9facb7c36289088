// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public static partial class TextLoader
{
    public static Dictionary<string, string> ParseFromTextAssetToDictionary(string text) =>
        ParseFromArrayToDictionary(ParseFromTextAsset(text) ?? Grid.Empty, startFrom: 1);
}
