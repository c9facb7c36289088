namespace Game.MiniGame;

/// <summary>How far a place on board has come at which jobs are done.</summary>
public sealed class json_TimeJob_SpotData
{
    public int Lv = 1;
    public int Exp;
    public string RenovationStartTime = "";
    public string RenovationEndTime = "";
    public int ShortenedMinutesTime;

    /// <summary>A digit for each entry.</summary>
    public string Archive = "0";
    public string Collection = "0";
}
