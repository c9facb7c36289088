// These members work, but the game itself does not call them.

namespace Game.Framework;

public sealed partial class InitPrefs
{
    public static void InitPPKey(string key, string value, int textRepeatCount, char splitText)
    {
        if (!PPManager.HasKey(key))
            PPManager.InitStringArraySplit(key, value, textRepeatCount, splitText);
    }
}
