using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>A job that somebody is doing at a workplace.</summary>
public sealed class Json_TimeJob_Playing
{
    /// <summary>Always 0: the slot follows from the save key.</summary>
    public int PPKeyIndex;
    public int SpotLv;
    public string SpotName = "";
    public string DataCreateTime = "";
    public string StartTime = "";
    public int SecondsPlayTime;

    /// <summary>Minutes saved by tea.</summary>
    public int ShortenedMinutesTime;
    public int ManualAssistCoin;
    public string CreateTapObjectTime = "";

    internal DateTime? Created => DataCreateTime.ToDateTimeFormat(PPManager.DateText);

    internal DateTime? Start
    {
        get => StartTime.ToDateTimeFormat(PPManager.DateText);
        set => StartTime = value?.ToStringFormat(PPManager.DateText) ?? "";
    }

    /// <summary>Includes minutes saved by tea, so it can be earlier than the start.</summary>
    internal DateTime? End => Start?.AddSeconds(SecondsPlayTime - 60d * ShortenedMinutesTime);

    /// <summary>When the next job in the queue can start: not before the start of this one.</summary>
    internal DateTime? FreeFrom => End > Start ? End : Start;
}
