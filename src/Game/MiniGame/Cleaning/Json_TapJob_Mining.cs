namespace Game.MiniGame;

/// <summary>The coin box, which fills over time.</summary>
public sealed class Json_TapJob_Mining
{
    public string StartTime = "";
    public int MaxMinutes;
}
