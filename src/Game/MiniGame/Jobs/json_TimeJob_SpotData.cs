using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>The progress of a workplace.</summary>
public sealed class json_TimeJob_SpotData
{
    public int Lv = 1;

    /// <summary>Counted from the first job. It stops when the level's gauge is full.</summary>
    public int Exp;
    public string RenovationStartTime = "";
    public string RenovationEndTime = "";

    /// <summary>Minutes of the renovation saved by tea.</summary>
    public int ShortenedMinutesTime;

    /// <summary>One digit for each scene.</summary>
    public string Archive = "0";
    public string Collection = "0";

    internal DateTime? RenovationStart => RenovationStartTime.ToDateTimeFormat(PPManager.DateText);

    /// <summary>Does not include saved minutes.</summary>
    internal DateTime? RenovationEnd => RenovationEndTime.ToDateTimeFormat(PPManager.DateText);

    /// <summary>Also true after the end of the renovation, until the player has looked at it.</summary>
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
