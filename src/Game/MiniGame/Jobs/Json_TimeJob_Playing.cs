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
}
