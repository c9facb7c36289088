using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>The plan of the ship: where the player is, and where he can go.</summary>
public sealed class PopupMapController : ExtendedBehaviour<SM_StoryGame>
{
    private const float TurnDegrees = 5f;
    private const float TurnSeconds = 0.25f;
    private const float Letter = 44f;
    private const float PlateMargins = 32f;

    /// <summary>Width of what is beside the ship, with the space around it.</summary>
    private const float AsideWidth = 836f;

    private static readonly Vector2 NameWay = new(0f, -40f);

    // Set by the template
    public Template goPointCell = null!;
    public Node goPlan = null!;                     // its rooms are named after their places
    public Node goListSpot = null!;                 // for places that are not on it
    public Node goTextDetail = null!;
    public UIButton goBtnMove = null!;
    public Node goWake = null!;
    public Node goImg_bg = null!;

    private Dictionary<string, string> _mapDictionary = [];
    private GameBackgroundData? _chosen;
    private string _here = "";

    /// <summary>Choosing a place makes a sound; not yet while the popup opens, which chooses the current place by itself.</summary>
    private bool _playsSound;
    private Vector2? _name;

    /// <summary>The animation of the chosen place.</summary>
    private Tween? _swing;

    public string SelectingMapName { get; private set; } = "";

    public Action? OnPopupClose { get; set; }

    public Action<GameBackgroundData>? OnMove { get; set; }

    /// <summary>The id under which the plan lists a place. One that ends in a digit is a variant, and counts as the first listed place of its family.</summary>
    public static string OnPlan(string place, IEnumerable<string> listed) =>
        place != "" && char.IsAsciiDigit(place[^1]) ? listed.FirstOrDefault(id => id.StartsWith(place[..^1], StringComparison.Ordinal), "") : place;

    /// <summary>The name of a place on the plan; empty if it has none.</summary>
    public static string NameOfPlace(string place)
    {
        Dictionary<string, string> names = TextLoader.LoadToDictionary("gamesetting", "Map");
        return names.GetValueOrDefault(OnPlan(place, names.Keys), "");
    }

    public void ButtonMoveClicked()
    {
        if (_chosen is { } place)
            OnMove?.Invoke(place);
    }

    public void ButtonBackClicked()
    {
        PlaySound("close");
        _swing?.PlayBackwards();
        OnPopupClose?.Invoke();
    }

    protected override void OnStart()
    {
        goBtnMove.GreyedOut(true);
        goBtnMove.Clicked += ButtonMoveClicked;
        Node.Part<Button>("Controls/btn_back").Clicked += ButtonBackClicked;
        _mapDictionary = TextLoader.LoadToDictionary("gamesetting", "Map");
        GameBackgroundController places = SceneManager.BackgroundController;
        _here = OnPlan(places.ActiveBackgroundName, _mapDictionary.Keys);
        goTextDetail.SetText(NameOf(_here));
        goPlan.Active = places.ListMovableBackground.Keys.Any(id => goPlan.Find(id) is not null);
        OnScreenChanged();
        foreach ((string id, GameBackgroundData place) in places.ListMovableBackground)
        {
            if (place.isMovable == "" || SceneManager.SaveController.AutoParseCondition(place.isMovable))
                AddPlace(id, place);
        }
        _playsSound = true;
    }

    /// <summary>The ship leaves room for the picture beside it. On high screens the picture is above the stern.</summary>
    protected override void OnScreenChanged() =>
        goPlan.Scale = new Vector2(Screen.IsTablet ? 1f : MathF.Min(1f, (Screen.Size.X - AsideWidth) / goPlan.SizeDelta.X));

    private string NameOf(string id) => _mapDictionary.GetValueOrDefault(id, "");

    private void AddPlace(string id, GameBackgroundData place)
    {
        Node? room = goPlan.Find(id);
        Node cell = goPointCell.Create(room ?? goListSpot);
        if (room is not null)
        {
            cell.Stretch();
            cell.Get<Image>()!.Sprite = Assets.FindSprite($"story/plan_{id}");
        }
        Toggle toggle = cell.Get<Toggle>()!;
        toggle.ToggleGroup = goListSpot.Get<ToggleGroup>();
        cell.Part("Text").SetText(NameOf(id));
        Node plate = cell.Part("Background");
        plate.SizeDelta = plate.SizeDelta with { X = NameOf(id).Length * Letter + PlateMargins };
        if (SceneManager.BackgroundController.Thumbnail(id)?.Copy(goImg_bg) is { } picture)
            (picture.Name, picture.AnchoredPosition) = (id, goImg_bg.SizeDelta * new Vector2(0.5f, -0.5f));
        toggle.Changed += isOn =>
        {
            if (isOn)
                Select(id, place);
        };
        if (id != _here)
            return;
        cell.SetActive("Background/Now", true);
        cell.Part<Text>("Text").Color = GlobalColor.Shadow;
        toggle.IsOn = true;
    }

    private void Select(string id, GameBackgroundData place)
    {
        if (_playsSound)
            AudioExtentions.Play("ui/storypera");
        _chosen = place;
        SelectingMapName = NameOf(id);
        goTextDetail.SetText(SelectingMapName);
        goBtnMove.GreyedOut(id == _here);
        foreach (Node picture in goImg_bg.Children)
            picture.Active = picture.Name == id;
        SwingIn();
    }

    /// <summary>Lets the picture of the chosen place swing into position, while its name rises.</summary>
    private void SwingIn()
    {
        _name ??= goTextDetail.AnchoredPosition;
        _swing?.Kill();
        goWake.Rotation = TurnDegrees;
        goTextDetail.AnchoredPosition = _name.Value + NameWay;
        _swing = new Sequence(Node)
            .Append(goWake.TurnTo(0f, TurnSeconds, Ease.InOutQuad))
            .Join(goWake.Fade(0f, 1f, TurnSeconds))
            .Join(goTextDetail.MoveTo(_name.Value, TurnSeconds, Ease.InOutQuad))
            .Join(goTextDetail.Fade(0f, 1f, TurnSeconds))
            .Keep();
    }
}
