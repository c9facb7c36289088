using System.Collections;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Gacha;

/// <summary>The card that represents a box: the player's pieces are lit, and the gaps only show that there is light behind them.</summary>
public sealed class Background_CompStill : ExtendedBehaviour<SM_Gacha>
{
    private const float FadeSeconds = 0.3f;
    private const float StepSeconds = 0.22f;

    /// <summary>Start and end position of a new card.</summary>
    private static readonly Vector2 Arrival = new(50f, 65f);
    private const float Place = 24f;

    // Set by the template
    public Node ImageBase = null!;
    public Image Image_BoxLogo = null!;
    public PieceGrid CardPieces = null!;
    public Node StillName = null!;
    public Node stars = null!;

    private List<Gacha_CardData> _cards = [];
    private List<string> _boxNames = [];
    private int _index;
    private float _nameAt;
    private Routine? _laying;

    private Gacha_CardData Own => _cards[_index];

    /// <param name="cards">The card for each box.</param>
    /// <param name="boxNames">The pictures with the boxes' names.</param>
    public void SetGacha_CardDatas(List<Gacha_CardData> cards, List<string> boxNames) =>
        (_cards, _boxNames, _index) = (cards, boxNames, 0);

    public void SetImageAndData()
    {
        _index = SceneManager.Gacha_GroupBanner_Controller.hIndex;
        SetData();
    }

    /// <summary>Switches to the card of another box.</summary>
    public void Play_FadeAnimation()
    {
        _laying?.Stop();
        Run(ChangeCard());
    }

    /// <summary>Updates the pieces. New ones fall into place as soon as nothing covers the card.</summary>
    /// <param name="pieces">Their ids. Those of other cards are left out.</param>
    public void SetCardPiece(IEnumerable<string> pieces)
    {
        if (_cards.Count == 0)
            return;
        _laying?.Stop();
        int[] coming = [.. pieces.Where(piece => CardPictures.CardOf(piece) == Own.ID).Select(CardPictures.NumberOf)];
        CardPieces.Show(Own.ID, coming);
        _laying = Run(Lay(coming));
    }

    protected override void OnCreated() => _nameAt = StillName.AnchoredPosition.X;

    private void SetData()
    {
        if (_cards.Count == 0)
            return;
        _laying?.Stop();
        Image_BoxLogo.Sprite = GachaAnimContent.Picture(_boxNames[_index]);
        Image_BoxLogo.FitNative();
        StillName.Part<Text>("Text_Stillname").Value = string.Join('\n', Own.Detail[(Own.Detail.IndexOf('】') + 1)..].ToCharArray());       // vertical, like the box's name beside it
        for (int i = 0; i < stars.Children.Count; i++)
            stars.Children[i].Active = i <= Own.Rank;
        ImageBase.Part<Image>("Light").Sprite = CardPictures.Background(Own.ID);
        CardPieces.Show(Own.ID);
        Node.GetOrAdd<Group>().Alpha = SceneManager.Panel_UI.GetOrAdd<Group>().Alpha = 1f;      // before this nothing is visible
    }

    private IEnumerator Lay(int[] numbers)
    {
        yield return Waits.While(() => GC_PopupController.isPopupShowing);
        foreach (int number in numbers)
        {
            CardPieces.Lay(number);
            yield return Waits.Seconds(StepSeconds);
        }
    }

    private IEnumerator ChangeCard()
    {
        using IDisposable taps = Taps.Block();
        PlaySound("tab");
        float seconds = MyExDOTween.DODuration(FadeSeconds);
        ImageBase.FadeTo(0f, seconds, Ease.OutQuint);
        ImageBase.MoveXTo(Place - 50f, seconds, Ease.OutQuint);
        Image_BoxLogo.FadeTo(0f, seconds);
        yield return Waits.Seconds(0.05f);
        StillName.MoveXTo(_nameAt + 100f, seconds, Ease.OutQuint);
        yield return StillName.FadeTo(0f, seconds, Ease.OutQuint);
        SetImageAndData();

        ImageBase.AnchoredPosition = Arrival;
        ImageBase.FadeTo(1f, seconds, Ease.OutQuint);
        ImageBase.MoveXTo(Place, seconds, Ease.OutQuint);
        Image_BoxLogo.FadeTo(1f, seconds);
        yield return Waits.Seconds(0.15f);
        StillName.MoveXTo(_nameAt, seconds, Ease.OutQuint);
        yield return StillName.FadeTo(1f, seconds, Ease.OutQuint);
    }
}
