using Game.Framework;

namespace Game.MiniGame;

public sealed class SODB_TimeJobGame_DropData : SODB_Manager<TimeJobGame_DropData>;

/// <summary>How long a job lasts at a place of this level, and what it brings.</summary>
public sealed class TimeJobGame_DropData : SODBListManager
{
    public string Lv = "";

    /// <summary>Minutes, before anything that was found shortens them.</summary>
    public int JobTime;

    /// <summary>The experience with which the gauge of this level is full, counted from the first job on.</summary>
    public int SpotRequiredExp;
    public int SpotAddExp;
    public int UserAddExp;
    public float Drop_1minCoin;
    public int Drop_MinBonusCoin;

    /// <summary>One more than is ever found.</summary>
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
