using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>A job that somebody of the crew does at a place on board.</summary>
public sealed class Json_TimeJob_Playing
{
    /// <summary>Always 0: the save key says which slot it is.</summary>
    public int PPKeyIndex;
    public int SpotLv;
    public string SpotName = "";
    public string DataCreateTime = "";
    public string StartTime = "";
    public int SecondsPlayTime;

    /// <summary>Cut off by tea.</summary>
    public int ShortenedMinutesTime;
    public int ManualAssistCoin;
    public string CreateTapObjectTime = "";

    internal DateTime? Created => DataCreateTime.ToDateTimeFormat(PPManager.DateText);

    internal DateTime? Start
    {
        get => StartTime.ToDateTimeFormat(PPManager.DateText);
        set => StartTime = value?.ToStringFormat(PPManager.DateText) ?? "";
    }

    /// <summary>With the tea. It may lie before the start, when more was cut off than there was.</summary>
    internal DateTime? End => Start?.AddSeconds(SecondsPlayTime - 60d * ShortenedMinutesTime);

    /// <summary>When the next in the queue may begin: never before this one has.</summary>
    internal DateTime? FreeFrom => End > Start ? End : Start;
}
