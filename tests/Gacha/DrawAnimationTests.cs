using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Gacha;

namespace Tests;

/// <summary>The animation of a draw, tapped in the centre of the screen and skipped.</summary>
public sealed class DrawAnimationTests : InterfaceTest
{
    private static readonly string[] Ten =
    [
        "card_11_01", "card_14_02", "card_11_03", "card_12_04", "card_13_05", "card_14_06", "card_12_07", "card_13_08", "card_11_09", "card_12_30",
    ];

    private readonly List<string> _completed = [];
    private readonly Node _stage;

    public DrawAnimationTests()
    {
        new Node("SceneManager") { Tag = GlobalData.Tag_SceneManager }.AddToScene().Add<SceneMainObject>();
        Tree.Find("SceneManager")!.Add<Stage>();
        _stage = Template.Of("scene/CanvasMain").Create();
        string[] cards = ["card_10", "card_11", "card_12", "card_13", "card_14"];
        AssetBundleDownloader.Instance!.DownloadAssetBundle(["gachaanim", "ui", "bgm_gacha_bgm", .. cards, .. cards.Select(CardPictures.PieceBundle)], (_, _, _) => { });
        Pass(0.5f);
    }

    private static Gacha_Anime? Draw => Tree.All<Gacha_Anime>().SingleOrDefault();

    private Node Front => Canvas.Part("Panel_UIFront");

    [Fact]
    public void EachTapShowsOnePiece()
    {
        Begin(Ten);
        var seen = new List<string>();
        int taps = 0;
        while (Draw is not null && taps < 20)
        {
            Tap(Vector2.Zero);
            taps++;
            Pass(5f);
            if (Draw?.Node.Part("CardOne") is { Active: true } card)
                seen.Add(card.Part<Image>("CardImg/CardBaseImg_mask/BaseImg").Sprite!.Name.Split('/')[^1]);
        }
        Assert.Equal(Ten, seen);
        Assert.Equal(12, taps);                         // the letter, ten pieces, and the last tap to continue
    }

    /// <summary>The number of taps before the skip. It changes neither which cards are completed nor their order.</summary>
    [Theory]
    [InlineData(99)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(7)]
    [InlineData(11)]
    public void WhoSkipsSeesTheSameCardsBecomeWhole(int tapsBefore)
    {
        Begin([.. Ten[..4], "card_13_05!", .. Ten[5..8], "card_11_09!", Ten[9]]);
        for (int taps = 0; Draw is not null && taps < 20; taps++)
        {
            if (taps == tapsBefore)
                Tap(Front.Part("Skip(Clone)/Btn_Skip"));
            else
                Tap(Vector2.Zero);
            Watch(9f);
        }
        Assert.Null(Draw);
        Assert.Equal(["年菜有意見", "第一次看戲"], _completed);
        Assert.Empty(Front.Children);
    }

    /// <summary>An empty stage would flash up instead.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhoSkipsWithoutACompleteCardSeesTheSameUntilItIsDark(int taps)
    {
        Begin(Ten);
        for (int i = 0; i < taps; i++)
        {
            Tap(Vector2.Zero);
            Watch(5f);
        }
        Tap(Front.Part("Skip(Clone)/Btn_Skip"));
        Watch(0.05f);
        Assert.True((taps == 1 ? Draw!.goMailAll : Draw!.goCardOne).ActiveInTree);
        Watch(1f);
        Assert.Null(Draw);
    }

    /// <summary>The animated picture reports when it is complete, and 8 seconds later the player can continue.</summary>
    [Fact]
    public void ThreeStarsComeAliveBeforeTheyLeadOn()
    {
        Begin("card_10_07!");
        for (int taps = 0; Tree.All<GA_Still_card_10>().Count == 0 && taps < 10; taps++)
        {
            Tap(Vector2.Zero);
            Watch(5f);
        }
        GA_Still_card_10 still = Assert.Single(Tree.All<GA_Still_card_10>());
        for (float seconds = 0f; still.skanimeMain.TimeScale > 0f && seconds < 10f; seconds += 0.1f)
            Watch(0.1f);
        Tap(Vector2.Zero);
        Watch(3f);
        Assert.Equal((0f, true), (still.skanimeMain.TimeScale, still.Exists()));
        Watch(3f);
        Tap(Vector2.Zero);
        Watch(1f);
        Assert.Equal((false, null), (still.Exists(), Draw));
        Assert.Equal(["一圈一個字"], _completed);
    }

    /// <summary>In the gallery it keeps moving. The first tap shows the drawing, and the second one closes it.</summary>
    [Fact]
    public void InTheGalleryItGoesOnMoving()
    {
        int ends = 0;
        GA_Still_card_Base still = Template.Of("Gacha/GachaAnim/template/SSRSpine/card_10").Create(Canvas).Get<GA_Still_card_Base>()!;
        still.AcEndAnimation = () => ends++;
        still.btnEnable(true);
        Pass(13f);
        Assert.Equal(1f, ((GA_Still_card_10)still).skanimeMain.TimeScale);
        Tap(Vector2.Zero);
        Pass(0.5f);
        Assert.Equal((0, 1f), (ends, still.Node.Part<Image>("Still/Img").Alpha));
        Tap(Vector2.Zero);
        Pass(0.1f);
        Assert.Equal((1, false), (ends, still.Exists()));
    }

    /// <param name="pieces">"!" marks a piece that completes its card.</param>
    private void Begin(params string[] pieces)
    {
        Gacha_Anime draw = Template.Of("Gacha/GachaAnim/template/GachaAnim").Create(_stage).Get<Gacha_Anime>()!;
        draw.SetCardData([.. pieces.Select(piece => new ClassGacha_CardPiece
        {
            ID = piece.TrimEnd('!'),
            Name = $"【開船以前】{Title(piece)}{ClassGacha_CardPiece.NameEnding}",
            Rarity = piece.StartsWith("card_10", StringComparison.Ordinal) ? 2 : piece.StartsWith("card_14", StringComparison.Ordinal) ? 1 : 0,
            IsLastPiece = piece.EndsWith('!'),
        })]);
        draw.GachaAnime_InitStart();
        Watch(3f);
    }

    private static string Title(string piece) => piece[..7] switch
    {
        "card_10" => "一圈一個字",
        "card_11" => "第一次看戲",
        "card_13" => "年菜有意見",
        _ => "別的",
    };

    /// <summary>Records which cards are shown as complete meanwhile.</summary>
    private void Watch(float seconds)
    {
        for (float passed = 0f; passed < seconds; passed += 0.1f)
        {
            Pass(0.1f);
            foreach (Text name in Front.GetAllBelow<Text>().Where(text => text.Node.Path.EndsWith("base/Name", StringComparison.Ordinal)))
            {
                string title = name.Value.Split("> ")[^1].Split('<')[0];
                if (_completed.LastOrDefault() != title)
                    _completed.Add(title);
            }
        }
    }

    /// <summary>A scene manager without any content.</summary>
    private sealed class Stage : SceneBaseManager;
}
