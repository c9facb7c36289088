using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Something that a job has paid: coins and items on a slip, finds in the frame of their workplace. All but the wages arrive in a trunk.</summary>
public sealed class ResultIcon : ExtendedBehaviour
{
    private const string Atlas = "Atlas_AssistCommon/";

    // Set by the template
    public Node goIcons = null!;
    public Node ResultItem = null!;
    public Node AppItemIcon = null!;
    public Image FrameImage = null!;
    public Image IconImage = null!;
    public Image ThingImage = null!;
    public Image TreasureImage = null!;
    public Image imgEffect = null!;
    public Text ValueText = null!;
    public Image goAdIcon = null!;

    private string _trunk = "assist_treasure_n";

    /// <summary>Shows a find. A scene shows only a light.</summary>
    public void SetResultItem(Sprite icon, string rarity, string spot, string count, bool isNew)
    {
        ShowFind(icon, rarity, spot);
        ValueText.Value = count;
        goIcons.Part("New").Active = isNew;
        _trunk = rarity == "3" ? "assist_treasure_sr" : "assist_treasure_r";
    }

    /// <param name="icon">Null if it has not been found yet.</param>
    public void SetCollectionIcon(Sprite? icon, string rarity, string spot)
    {
        ShowFind(icon ?? Assets.Sprite(Atlas + "assist_unknown"), rarity, spot);
        ValueText.Value = "";
        TreasureImage.Node.Active = false;
    }

    /// <summary>Shows coins or an item.</summary>
    public void SetAppItem(Sprite icon, int count, bool isCoin)
    {
        ResultItem.Active = false;
        AppItemIcon.Active = true;
        ThingImage.Sprite = icon;
        AppItemIcon.Part("Stamp").Active = isCoin;
        ValueText.Value = isCoin ? Amount(count) : $"×{Amount(count)}";
        _trunk = isCoin ? "assist_treasure_n" : "assist_treasure_r";
    }

    /// <summary>Stamps the slip with the wages.</summary>
    public Sequence PlayAnimation_Coin()
    {
        goIcons.Active = TreasureImage.Node.Active = false;
        Node stamp = AppItemIcon.Part("Stamp");
        Node stamper = AppItemIcon.Part("Stamper");
        stamp.Active = false;
        return new Sequence(Node)
            .Callback(() => goIcons.Active = true)
            .Append(goIcons.ScaleTo(1.1f, 0.2f).From(new Vector2(0.5f)))
            .Append(goIcons.ScaleTo(1f, 0.2f, Ease.InQuart))
            .Callback(() => stamper.Active = true)
            .Append(stamper.MoveYTo(stamper.AnchoredPosition.Y, 0.2f, Ease.InQuad).From(stamper.AnchoredPosition.Y + 90f))
            .Callback(() =>
            {
                stamp.Active = true;
                AudioExtentions.Play("ui/stamp");
            })
            .Append(stamper.MoveYTo(stamper.AnchoredPosition.Y + 90f, 0.2f))
            .Callback(() => stamper.Active = false)
            .Join(PlayAnimation_Effect())
            .Callback(() => ViewAdIcon(Assets.Sprite(Atlas + "assist_ad")));
    }

    /// <summary>Puts down a closed trunk.</summary>
    public Sequence PlayAnimation_Treasure_View(float pitch)
    {
        Node trunk = TreasureImage.Node;
        goIcons.Active = trunk.Active = false;
        TreasureImage.Sprite = Assets.Sprite(Atlas + _trunk);
        return new Sequence(Node)
            .Callback(() =>
            {
                trunk.Active = true;
                AudioExtentions.Play("ui/stamp", playing => playing?.Pitch = pitch);
            })
            .Append(trunk.ScaleTo(1.1f, 0.3f).From(new Vector2(0.5f)))
            .Append(trunk.ScaleTo(1f, 0.2f, Ease.OutBack));
    }

    /// <summary>Opens the trunk and shows its contents.</summary>
    /// <param name="hasSound">One is enough for all trunks that open together.</param>
    public Sequence PlayAnimation_Treasure_Open(bool hasSound)
    {
        Node trunk = TreasureImage.Node;
        float home = trunk.AnchoredPosition.Y;
        return new Sequence(Node)
            .Append(trunk.ScaleTo(new Vector2(1f, 0.8f), 0.1f))
            .Append(trunk.ScaleTo(new Vector2(1f, 1.05f), 0.1f))
            .Append(trunk.MoveYTo(home + 12f, 0.1f))
            .Append(trunk.MoveYTo(home, 0.1f, Ease.Linear))
            .Callback(() =>
            {
                TreasureImage.Sprite = Assets.Sprite($"{Atlas}{_trunk}_open");
                if (hasSound)
                    AudioExtentions.Play("ui/cracker");
            })
            .Append(trunk.ScaleTo(new Vector2(1f, 0.9f), 0.1f, Ease.Linear))
            .Append(trunk.FadeTo(0f, 0.2f))
            .Join(PlayAnimation_ResultItemIcon())
            .Join(PlayAnimation_Effect());
    }

    /// <summary>Replaces a find that the player already had by coins.</summary>
    public Sequence PlayAnimation_ChangeToCoin(int coins)
    {
        ThingImage.Sprite = Assets.Sprite("Atlas_UI/appitem_coin");
        AppItemIcon.Part("Stamp").Active = false;
        return new Sequence(Node)
            .Interval(0.5f)
            .Callback(() =>
            {
                AppItemIcon.Active = true;
                ValueText.Value = Amount(coins);
            })
            .Append(AppItemIcon.FadeTo(1f, 1f, Ease.Linear).From(0f))
            .Join(ResultItem.FadeTo(0f, 1f, Ease.Linear));
    }

    /// <summary>Raises the coins after an advert.</summary>
    public void Raise(float factor, int coins)
    {
        AudioExtentions.Play("ui/coinget");
        ViewAdIcon(Badge(factor));
        PlayAnimation_Effect();
        ValueText.Value = Amount(coins);
        ValueText.Color = GlobalColor.Yellow;
    }

    /// <summary>For developers: plays a single animation, by the name of its method.</summary>
    public void Btn_DebugEvent_Click(string key)
    {
        bool isTrunk = key.StartsWith("PlayAnimation_Treasure", StringComparison.Ordinal);
        TreasureImage.Node.Active = isTrunk;
        TreasureImage.Node.GetOrAdd<Group>().Alpha = 1f;
        goIcons.Active = !isTrunk;
        switch (key)
        {
            case nameof(PlayAnimation_Coin):
                PlayAnimation_Coin();
                break;
            case nameof(PlayAnimation_Treasure_View):
                PlayAnimation_Treasure_View(pitch: 1f);
                break;
            case nameof(PlayAnimation_Treasure_Open):
                PlayAnimation_Treasure_Open(hasSound: true);
                break;
        }
    }

    /// <summary>"×1.5"</summary>
    internal static Sprite Badge(float factor) => Assets.Sprite(Atlas + factor switch { < 2f => "assist_up", < 3f => "assist_up2", _ => "assist_up3" });

    private static string Amount(int count) => count.ToString("#,0", CultureInfo.InvariantCulture);

    private void ShowFind(Sprite icon, string rarity, string spot)
    {
        ResultItem.Active = true;
        AppItemIcon.Active = false;
        FrameImage.Sprite = Assets.Sprite($"{Atlas}assist_itembg_{spot}");
        IconImage.Sprite = icon;
        for (int star = 1; star <= 3; star++)
            ResultItem.Part($"Stars/star_{star}").Active = string.CompareOrdinal(rarity, $"{star}") >= 0;
    }

    private Tween PlayAnimation_ResultItemIcon() => goIcons.FadeTo(1f, 0.1f, Ease.InQuart).From(0f).OnStart(() => goIcons.Active = true);

    private Sequence PlayAnimation_Effect() => new Sequence(imgEffect.Node)
        .Callback(() => imgEffect.Node.Active = true)
        .Append(imgEffect.Node.ScaleTo(1.2f, 0.6f, Ease.OutQuart).From(Vector2.One))
        .Join(imgEffect.FadeTo(0f, 0.6f, Ease.Linear).From(0.7f));

    private void ViewAdIcon(Sprite badge)
    {
        goAdIcon.Node.Active = true;
        goAdIcon.Sprite = badge;
        goAdIcon.FitNative();
        goAdIcon.FadeTo(1f, 0.1f, Ease.Linear).From(0f);
    }
}
