// These members work, but the game itself does not call them.

namespace Game.Framework;

/// <summary>Log messages for debugging; nothing depends on them.</summary>
public static class DebugEx
{
    public enum LogColor
    {
        white = 0,
        red = 1,
        green = 2,
        yellow = 3,
        blue = 4,
    }

    public static void Log(string message, LogColor color = LogColor.white, bool isShown = true)
    {
        if (isShown)
            Engine.Log.Note(color == LogColor.white ? message : $"[{color}] {message}");
    }
}
