using System.Globalization;
using Game.App;

namespace Game.MiniGame;

/// <summary>The body of a popup that shows the bonuses of the player's rank in the mini-games, as buns.</summary>
public sealed class StatusDetail : ExtendedBehaviour
{
    /// <summary>The value at a rank without any bonus.</summary>
    private const double ItemsBase = 1;
    private const double CoinsBase = 2;

    public Node[] StatusObj = [];                       // a row for each bonus; set by the template

    public int UserRank { get; private set; }

    private MiniGame_UserInfoTable Now => UserInfoManager.UserInfoTable[UserRank];

    private static MiniGame_UserInfoTable Best => UserInfoManager.UserInfoTable[UserInfoManager.MaxUserRank];

    /// <summary>How many half buns to show for a share of the row: 3 are one whole and a half.</summary>
    public static int HalvesOf(float share, int count)
    {
        int halves = 0;
        while (halves < 2 * count && IsReached((halves + 1f) / (2 * count)))
            halves++;
        return halves;

        bool IsReached(float mark) => mark < share || MathF.Abs(mark - share) < MathF.Max(1e-6f * MathF.Max(mark, share), 8 * float.Epsilon);
    }

    protected override void OnStart() => ShowStatus();

    public void ShowStatus()
    {
        UserRank = UserInfoManager.GetUserInfo.Lv;
        Node.Part<Text>("img_rank/Text").Value = UserRank.ToString(CultureInfo.InvariantCulture);
        Image picture = Node.Part<Image>("Image");
        picture.Sprite = SM_MiniGame.SkinPicture("skin_02");
        picture.FitNative();
        (double Now, double Best)[] bonuses = [GetData_TrashTimeRateBonus(), GetData_TrashRarityRateBonus(), GetData_ItemDropUp(), GetData_MiningGetCoin()];
        for (int i = 0; i < StatusObj.Length; i++)
            Rate(StatusObj[i].Part("StarList"), (float)(bonuses[i].Now / bonuses[i].Best));
    }

    public (double Now, double Best) GetData_TrashTimeRateBonus() => (Now.TrashTimeRateBonus, Best.TrashTimeRateBonus);

    public (double Now, double Best) GetData_TrashRarityRateBonus() => (Now.TrashRarityRateBonus, Best.TrashRarityRateBonus);

    public (double Now, double Best) GetData_ItemDropUp() => (Now.ItemDropUp - ItemsBase, Best.ItemDropUp - ItemsBase);

    public (double Now, double Best) GetData_MiningGetCoin() => (Now.MiningGetCoin - CoinsBase, Best.MiningGetCoin - CoinsBase);

    private static void Rate(Node list, float share)
    {
        int halves = HalvesOf(share, list.Children.Count);
        for (int i = 0; i < list.Children.Count; i++)
        {
            Image bun = list.Children[i].Part<Image>("Bun");
            bun.Fill = Math.Clamp((halves - 2 * i) / 2f, 0f, 1f);
            bun.Node.Active = bun.Fill > 0f;
        }
    }
}
