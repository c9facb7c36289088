using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Three pockets of an apron that show what a job has brought so far. It is paid when the job is over.</summary>
public sealed class TimeJobGame_AcquisitionStatus : ExtendedBehaviour
{
    /// <summary>Rising coins start above the hem, where it is dark.</summary>
    private const float RiseFrom = 84f;
    private const float RiseWay = 100f;
    private const float RiseSeconds = 1f;

    // Set by the template; beside each text there is an "Icon"
    public Text textCoin = null!;
    public Text textTreasure_n = null!;
    public Text textTreasure_r = null!;

    private int _coins;
    private int _treasures;
    private int _rareTreasures;

    /// <summary>The fraction of the next coin that has been earned.</summary>
    private float _partOfCoin;

    public void InitStatus()
    {
        Init_Coin();
        _treasures = _rareTreasures = 0;
        Show(textTreasure_n, _treasures, isNew: false);
        Show(textTreasure_r, _rareTreasures, isNew: false);
    }

    public void Init_Coin()
    {
        _coins = 0;
        _partOfCoin = 0f;
        ShowCoins();
    }

    public void AddValue_Coin(float coins, bool isAnimation)
    {
        coins += _partOfCoin;
        int whole = (int)MathF.Floor(coins);
        _partOfCoin = coins - whole;
        _coins += whole;
        if (whole > 0 && isAnimation)
            Animation_GetCoin(whole);
        ShowCoins();
    }

    public void AddValue_Treasure_n(int count, bool isAnimation) => Show(textTreasure_n, _treasures += count, count > 0 && isAnimation);

    public void AddValue_Treasure_r(int count, bool isAnimation) => Show(textTreasure_r, _rareTreasures += count, count > 0 && isAnimation);

    /// <summary>For developers: shows something dropping into a pocket, without giving it to the player.</summary>
    /// <param name="name">"Coin", "Treasure_n" or "Treasure_r".</param>
    public void Btn_AnimationTest_Click(string name)
    {
        if (name == "Coin")
            AddValue_Coin(99f, isAnimation: true);
        else if (name == "Treasure_n")
            AddValue_Treasure_n(1, isAnimation: true);
        else if (name == "Treasure_r")
            AddValue_Treasure_r(1, isAnimation: true);
    }

    private static void Show(Text label, int count, bool isNew)
    {
        label.Value = string.Create(CultureInfo.InvariantCulture, $"×{count}");
        Node icon = label.Node.Parent!.Part("Icon");
        icon.Active = count > 0;
        if (isNew)
            Animation_GetTreasure(icon);
    }

    /// <summary>Drops a find into its pocket, which swells.</summary>
    private static void Animation_GetTreasure(Node icon)
    {
        Image glow = icon.Parent!.Part<Image>("Glow");
        new Sequence(icon)
            .Append(icon.ScaleTo(new Vector2(1.2f, 1f), 0.2f, Ease.InCirc))
            .Append(icon.ScaleTo(new Vector2(1.1f, 1.2f), 0.2f, Ease.InCirc))
            .Join(glow.FadeTo(1f, 0.2f).From(0f))
            .Append(icon.ScaleTo(1f, 0.2f, Ease.OutBack))
            .Join(glow.FadeTo(0f, 0.2f));
    }

    /// <summary>Lets coins rise out of the pocket.</summary>
    private void Animation_GetCoin(int coins)
    {
        Node rising = textCoin.Node.Copy(textCoin.Node.Parent);
        rising.AnchoredPosition = textCoin.Node.AnchoredPosition + new Vector2(0f, RiseFrom);
        Text text = rising.Get<Text>()!;
        text.Value = coins.ToString(CultureInfo.InvariantCulture);
        text.Color = GlobalColor.Yellow;
        text.Outline = 7f;
        text.OutlineColor = GlobalColor.Night;
        text.FadeTo(0f, RiseSeconds, Ease.InCirc);
        rising.MoveYTo(rising.AnchoredPosition.Y + RiseWay, RiseSeconds, Ease.InCirc).OnDone(rising.Destroy);
    }

    private void ShowCoins()
    {
        textCoin.Value = string.Create(CultureInfo.InvariantCulture, $"+{_coins}");
        textCoin.Node.Parent!.Part("Icon").Active = _coins > 0;
    }
}
