// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public sealed partial class InitPrefs
{
    public static void InitPPKey(string key, string value, int textRepeatCount, char splitText)
    {
        if (!PPManager.HasKey(key))
            PPManager.InitStringArraySplit(key, value, textRepeatCount, splitText);
    }
}
