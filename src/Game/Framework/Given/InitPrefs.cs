// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public sealed partial class InitPrefs
{
    public static void InitPPKey(string key, string value, int textRepeatCount, char splitText)
    {
        if (!PPManager.HasKey(key))
            PPManager.InitStringArraySplit(key, value, textRepeatCount, splitText);
    }
}
