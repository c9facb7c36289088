using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>How far a place on board has come at which jobs are done.</summary>
public sealed class json_TimeJob_SpotData
{
    public int Lv = 1;

    /// <summary>Counted from the first job on. It stands still where the level's gauge is full.</summary>
    public int Exp;
    public string RenovationStartTime = "";
    public string RenovationEndTime = "";

    /// <summary>Cut off the renovation by tea.</summary>
    public int ShortenedMinutesTime;

    /// <summary>A digit for each entry.</summary>
    public string Archive = "0";
    public string Collection = "0";

    internal DateTime? RenovationStart => RenovationStartTime.ToDateTimeFormat(PPManager.DateText);

    /// <summary>Without the tea.</summary>
    internal DateTime? RenovationEnd => RenovationEndTime.ToDateTimeFormat(PPManager.DateText);

    /// <summary>Also when it is done, and nobody has looked yet.</summary>
    internal bool IsRenovating => RenovationStart is not null && RenovationEnd is not null;

    internal TimeSpan RenovationLeft(DateTime now) => RenovationEnd is { } end ? end.AddMinutes(-ShortenedMinutesTime) - now : TimeSpan.Zero;

    internal void BeginRenovation(DateTime now, int minutes)
    {
        RenovationStartTime = now.ToStringFormat(PPManager.DateText);
        RenovationEndTime = now.AddMinutes(minutes).ToStringFormat(PPManager.DateText);
        ShortenedMinutesTime = 0;
    }

    internal void EndRenovation()
    {
        Lv++;
        RenovationStartTime = RenovationEndTime = "";
        ShortenedMinutesTime = 0;
    }
}
