using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>The places of a stage. Each is built once, together with all that can be reached from it; one is shown at a time.</summary>
public sealed partial class GameBackgroundController : ExtendedBehaviour<SM_StoryGame>
{
    private const float WayFadeSeconds = 0.5f;
    private const float CharacterFadeSeconds = 0.25f;
    private const float ThumbnailScale = 0.41f;
    private const float SoundFadeSeconds = 0.3f;

    /// <summary>Places no longer start their sounds when the player moves.</summary>
    public bool isStopedBGM;

    private readonly Dictionary<string, Node> _views = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Node> _thumbnails = new(StringComparer.Ordinal);
    private readonly List<SpriteRendererGroup> _ways = [];
    private readonly List<SpriteRendererGroup> _people = [];
    private readonly List<Action> _ends = [];

    /// <summary>The stage whose variant of a place or a close-up is wanted.</summary>
    private string _stage = "";

    private SoundHandle? _sound;

    public Node? CurrentBackground { get; private set; }

    public string ActiveBackgroundName => CurrentBackground?.Name ?? "";

    /// <summary>The places to which the player can go by the map.</summary>
    public OrderedDictionary<string, GameBackgroundData> ListMovableBackground { get; } = new(StringComparer.Ordinal);

    public Node _goBackgroundPanel => SceneManager.SceneObjects.goPanel_Background;

    public Node _goZoomPanel => SceneManager.SceneObjects.goPanel_Zoom;

    /// <summary>Builds the places of a stage without showing any. "bg_hall@door:true" can be entered once the door is open.</summary>
    public void InitBackgrounds(List<string> backgrounds, string stage)
    {
        foreach (string entry in backgrounds)
        {
            string[] parts = entry.Split('@');
            string condition = parts.ElementAtOrDefault(1) ?? "";
            if (parts[0] == MapButton)
            {
                (_isButtonMapHaveCondition, _mapCondition) = (true, condition);
            }
            else if (AddBackgroundData(parts[0], stage, condition) is { } place)
            {
                ListMovableBackground[parts[0]] = place;
                Unload_Background();
            }
        }
        PlayPlaceSound("");                             // silent until a place is shown
        _isMapLessThanOne = ListMovableBackground.Count < 2;
    }

    public GameBackgroundData? AddBackgroundData(string backgroundName, string atStage, string isMovable)
    {
        if (backgroundName == "")
            return null;
        var place = new GameBackgroundData { Index = ListMovableBackground.Count - 1, BackgroundID = backgroundName, AtStage = atStage, isMovable = isMovable };
        Load_Background(place);
        return place;
    }

    /// <summary>Shows a place. Nothing changes if it is shown already.</summary>
    public void Load_Background(GameBackgroundData data)
    {
        _stage = data.AtStage;
        if (CurrentBackground is not null && ActiveBackgroundName == data.BackgroundID)
            return;
        DropZooms();
        Unload_Background();
        if (!_views.TryGetValue(data.BackgroundID, out Node? view))
        {
            CacheBackground(data, playsSound: true);
            return;
        }
        CurrentBackground = view;
        view.Active = true;
        if (isStopedBGM)
            PlayPlaceSound("");
        else
            view.Get<TmxRootController>()!.CheckSound();
    }

    /// <summary>Plays the sound of the current place, or none. If the place before had the same, it plays on.</summary>
    public void PlayPlaceSound(string path, float volume = 1f)
    {
        if (_sound is { IsOver: false } same && same.AudioID == path)
        {
            AudioExtentions.SetVolume(same, volume);
            return;
        }
        _sound?.Stop(SoundFadeSeconds);
        _sound = null;
        if (path != "")
            AudioExtentions.Loop(path, this, sound => AudioExtentions.SetVolume(_sound = sound, volume));
    }

    /// <summary>The small copy of a place for the plan, which copies it again. It is never shown itself.</summary>
    public Node? Thumbnail(string id) => _thumbnails.GetValueOrDefault(id);

    public void Unload_Background()
    {
        CurrentBackground?.Active = false;
        CurrentBackground = null;
    }

    public void CacheBackground(GameBackgroundData data, bool playsSound)
    {
        Node view = Template.Of("BackgroundRoot").Create(_goBackgroundPanel, node => node.Name = data.BackgroundID);
        _views.Add(data.BackgroundID, view);            // before its neighbours are built, since they lead back here
        var root = view.Get<TmxRootController>()!;
        _ways.Add(root.goNavigation!.Get<SpriteRendererGroup>()!);
        root.InitSubBackground = neighbours => CacheNeighbours(neighbours, data);
        root.Init(data);
        root.OnNavigationClick = (target, effect) => Go(data with { BackgroundID = target }, effect);
        view.AddByName(data.BackgroundID);
        CurrentBackground = view;
        if (playsSound)
            root.CheckSound();
        if (!_thumbnails.ContainsKey(data.BackgroundID))
            _thumbnails.Add(data.BackgroundID, MakeThumbnail(data));
    }

    /// <summary>Registers a person who belongs to the place, not to a talk: he is visible only while nobody speaks, even if he comes there later.</summary>
    public void SetupBackgroundCharacter(Node character)
    {
        SpriteRendererGroup group = character.GetOrAdd<SpriteRendererGroup>();
        group.AlphaSelf = 0f;
        _people.Add(group);
    }

    /// <summary>The colour of the light at this x of the screen; clear for the usual light. Where several fall, the front-most counts.</summary>
    public Color LightAt(float x)
    {
        Color light = default;
        if (CurrentBackground?.Get<TmxRootController>() is not { } place)
            return light;
        foreach (PlaceLight one in place.Lights)
        {
            if (one.At(x) is { A: > 0f } falling)
                light = falling;
        }
        return light;
    }

    /// <summary>
    /// Fades the people of the places in or out, and the ways out with them. The people come back after those of a talk have left, since many of them are the
    /// same.
    /// </summary>
    public void ActiveBackgroundCharacter(bool isShown)
    {
        foreach (SpriteRendererGroup group in _people.Concat(_ways).Where(group => group.Exists()))
        {
            Tween.Kill(group);
            bool waits = isShown && _people.Contains(group);
            group.DOFade(isShown ? 1f : 0f, CharacterFadeSeconds).Delay(waits ? GameCharacterStandingController.FadeSeconds : 0f).Named(group);
        }
    }

    /// <summary>Finds a thing by its path of layers in the current place, or in the one that the path begins with ("bg_hall/door").</summary>
    public Node? FindInBackground(string path)
    {
        Node? view = CurrentBackground;
        if (path.StartsWith("bg_", StringComparison.Ordinal))
        {
            string[] parts = path.Split('/', 2);
            view = _views.GetValueOrDefault(parts[0]);
            path = parts.ElementAtOrDefault(1) ?? "";
        }
        return path == "" ? view : view?.Find(path);
    }

    public T? FindInBackground<T>(string path) where T : class => FindInBackground(path)?.Get<T>();

    /// <summary>Destroys the places of the stage. The small copies for the plan are kept for the next stage in this scene.</summary>
    public void ClearData()
    {
        _closing?.Stop();
        _afterClose?.Stop();
        ListMovableBackground.Clear();
        ListActionAfterCloseZoom.Clear();
        _zooms.Clear();
        _goBackgroundPanel.RemoveAllChild();
        _goZoomPanel.RemoveAllChild();
        _views.Clear();
        _ways.Clear();
        _people.Clear();
        CurrentBackground = null;
        PlayPlaceSound("");
    }

    /// <summary>For cleaning up after layers that were never shown, whose OnDestroyed is not called.</summary>
    public void EndWithPlaces(Action end) => _ends.Add(end);

    protected override void OnDestroyed() => _ends.ForEach(end => end());

    /// <summary>Each neighbour builds its own, so one place builds all that are connected.</summary>
    private void CacheNeighbours(IReadOnlyList<string> neighbours, GameBackgroundData here)
    {
        foreach (string neighbour in neighbours.Where(name => name != ""))
        {
            int end = neighbour.LastIndexOf('/');
            string id = neighbour[(end + 1)..];
            if (_views.ContainsKey(id))
                continue;
            CacheBackground(here with { BackgroundID = id, CustomizePath = end < 0 ? here.CustomizePath : neighbour[..end] }, playsSound: false);
            _views[id].Active = false;
        }
    }

    private void Go(GameBackgroundData place, string effect)
    {
        if (effect != "fade")
        {
            Load_Background(place);
            if (PopupMapController.NameOfPlace(place.BackgroundID) is not "" and var name)
                SceneManager.SearchUIController_.setBgMap(name);
            SceneManager.MainController.CheckAutoTalk(GameMainController.AutoTalkCheckType.Background);
            return;
        }
        FadeMng fade = SceneManager.SceneObjects.fmAll;
        SceneManager.InGamePopupController.Destroy(InGamePopupType.Map);
        fade.FadeWrapBlack(WayFadeSeconds, WayFadeSeconds, 0f, () => Load_Background(place), () =>
        {
            fade.C_fI.Color = Color.White;
            SceneManager.MainController.CheckAutoTalk(GameMainController.AutoTalkCheckType.Background);
        });
    }

    /// <summary>Stays hidden; the plan copies it.</summary>
    private Node MakeThumbnail(GameBackgroundData data)
    {
        var point = new Node(data.BackgroundID) { Active = false, AnchorMin = new Vector2(0f, 1f), AnchorMax = new Vector2(0f, 1f), Parent = Node };
        Node view = Template.Of("BackgroundRoot").Create(point, node => node.Name = data.BackgroundID);
        view.Scale = new Vector2(ThumbnailScale);
        view.Get<TmxRootController>()!.Init(data with { Type = TmxRootType.Map });
        view.LocalPosition = Vector2.Zero;
        return point;
    }
}
