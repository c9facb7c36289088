using Game.Framework;

namespace Game.MiniGame;

public sealed class SODB_TimeJobGame_DropData : SODB_Manager<TimeJobGame_DropData>;

/// <summary>The length and the rewards of a job at a workplace of this level.</summary>
public sealed class TimeJobGame_DropData : SODBListManager
{
    public string Lv = "";

    /// <summary>Minutes, before they are shortened by finds.</summary>
    public int JobTime;

    /// <summary>The experience that fills the gauge of this level, counted from the first job.</summary>
    public int SpotRequiredExp;
    public int SpotAddExp;
    public int UserAddExp;
    public float Drop_1minCoin;
    public int Drop_MinBonusCoin;

    /// <summary>Exclusive upper limit.</summary>
    public int Drop_MaxBonusCoin;

    // For each kind of find: its chance in each try, and the number of tries
    public double CoinBonus_DropRate;
    public int CoinBonus_MaxDropCount;
    public double Collection_DropRate;
    public int Collection_MaxDropCount;
    public double Archive_DropRate;
    public int Archive_MaxDropCount;
    public double Item_DropRate;
    public int Item_MaxDropCount;
    public int UnlockArchive;
}
