using System.Globalization;
using Game.App;

namespace Game.MiniGame;

/// <summary>What the player's rank brings in the mini-games.</summary>
public sealed class StatusDetail : ExtendedBehaviour
{
    // Set by the template
    public Text Rank = null!;
    public Text[] Bonuses = [];

    protected override void OnStart()
    {
        int rank = UserInfoManager.GetUserInfo.Lv;
        MiniGame_UserInfoTable row = UserInfoManager.UserInfoTable[rank];
        Rank.Value = rank.ToString(CultureInfo.InvariantCulture);
        double[] values = [row.TrashTimeRateBonus, row.TrashRarityRateBonus, row.ItemDropUp, row.MiningGetCoin];
        for (int i = 0; i < Bonuses.Length; i++)
            Bonuses[i].Value = string.Create(CultureInfo.InvariantCulture, $"×{values[i]:0.00}");
    }
}
