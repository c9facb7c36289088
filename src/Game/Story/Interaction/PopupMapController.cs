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

    // Set by the template
    public Template goPointCell = null!;
    public Node goListSpot = null!;
    public Node goTextDetail = null!;
    public UIButton goBtnMove = null!;

    private Dictionary<string, string> _mapDictionary = [];
    private GameBackgroundData selectingBackground;
    private string currentBackground = "";
    private bool bFirstSE;

    public string SelectingMapName { get; private set; } = "";

    public Action? OnPopupClose { get; set; }

    public Action<GameBackgroundData>? OnMove { get; set; }

    /// <summary>
    /// The place of the plan in which somebody is. A form of a place whose id ends in a digit counts as the first one of its family.
    /// </summary>
    public static string OnPlan(string place, IEnumerable<string> listed) =>
        place != "" && char.IsAsciiDigit(place[^1]) ? listed.FirstOrDefault(id => id.StartsWith(place[..^1], StringComparison.Ordinal), "") : place;

    /// <summary>What a place is called on the plan; empty for one that has no name there.</summary>
    public static string NameOfPlace(string place)
    {
        Dictionary<string, string> names = TextLoader.LoadToDictionary("gamesetting", "Map");
        return names.GetValueOrDefault(OnPlan(place, names.Keys), "");
    }

    public void ButtonMoveClicked()
    {
        if (selectingBackground.BackgroundID != "")
            OnMove?.Invoke(selectingBackground);
    }

    public void ButtonBackClicked()
    {
        PlaySound("close");
        OnPopupClose?.Invoke();
    }

    protected override void OnStart()
    {
        goBtnMove.GreyedOut(true);
        goBtnMove.Clicked += ButtonMoveClicked;
        Node.Find("btn_back")!.Get<Button>()!.Clicked += ButtonBackClicked;
        _mapDictionary = TextLoader.LoadToDictionary("gamesetting", "Map");
        GameBackgroundController places = SceneManager.BackgroundController;
        currentBackground = OnPlan(places.ActiveBackgroundName, _mapDictionary.Keys);
        goTextDetail.SetText(NameOf(currentBackground));
        foreach ((string id, GameBackgroundData place) in places.ListMovableBackground)
        {
            if (place.isMovable == "" || SceneManager.SaveController.AutoParseCondition(place.isMovable))
                AddPlace(id, place);
        }
        bFirstSE = true;
    }

    private string NameOf(string id) => _mapDictionary.GetValueOrDefault(id, "");

    private void AddPlace(string id, GameBackgroundData place)
    {
        Node cell = goPointCell.Create(goListSpot);
        Toggle toggle = cell.Get<Toggle>()!;
        toggle.ToggleGroup = goListSpot.Get<ToggleGroup>();
        cell.Find("Text")!.SetText(NameOf(id));
        toggle.Changed += isOn =>
        {
            if (isOn)
                Select(id, place);
        };
        if (id != currentBackground)
            return;
        cell.SetActive("Background/Now", true);
        toggle.IsOn = true;
    }

    private void Select(string id, GameBackgroundData place)
    {
        if (bFirstSE)
            AudioExtentions.Play("ui/storypera");
        selectingBackground = place;
        SelectingMapName = NameOf(id);
        goTextDetail.SetText(SelectingMapName);
        goTextDetail.Rotation = TurnDegrees;
        goTextDetail.TurnTo(0f, TurnSeconds, Ease.InOutQuad);
        goTextDetail.Fade(0f, 1f, TurnSeconds);
        goBtnMove.GreyedOut(id == currentBackground);
    }
}
