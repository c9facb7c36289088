using System.Globalization;
using System.Numerics;
using System.Xml;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Builds a view from a map: a place, a close-up, or the small copy of a place for the plan.</summary>
public sealed class TmxRootController : ExtendedBehaviour<SM_StoryGame>
{
    private const string VolumeMark = "vol:";

    private const float HalfButton = 48f;

    // Set by the template
    public Node? goNavigation;                      // null in a close-up
    public string SoundPrefixPath = "se";
    public string NavigationSE = "idou";

    public string LeftBackground = "";
    public string RightBackground = "";
    public string TopBackground = "";
    public string BottomBackground = "";
    public string NavigationEffect = "";

    /// <summary>Called when the player takes a way out, with the place and the transition.</summary>
    public Action<string, string>? OnNavigationClick;

    /// <summary>Called with the neighbours of a place while it is built: left, top, right, bottom. Each is empty if there is none.</summary>
    public Action<IReadOnlyList<string>>? InitSubBackground;

    public GameBackgroundData BackgroundData { get; private set; }

    public Sight Sight => field ??= new Sight(Node);

    /// <summary>The lights of its layers that fall on people, from back to front.</summary>
    public List<PlaceLight> Lights { get; } = [];

    /// <summary>The folder of the map. Its pictures are found from there.</summary>
    public string _ResourceDir { get; private set; } = "";

    /// <summary>Null outside the story, where places are shown, too.</summary>
    public SM_StoryGame? _SceneManager => SceneManager;

    /// <summary>The bundle of a map or a picture, by its path.</summary>
    public static string BundleOf(string path) => path.Split('/') switch
    {
        ["zmbg", ..] => "zmbg",
        [_, var place, ..] => place,
        _ => "",
    };

    protected override void OnScreenChanged() => PlaceWays();

    /// <summary>Called once, after the callbacks are set.</summary>
    public void Init(GameBackgroundData data)
    {
        BackgroundData = data;
        if (data.BackgroundID is "bg_black" or "bg_white")
        {
            Template.Of(data.BackgroundID).Create(Node);
            return;
        }
        foreach (string path in data.ListPath)
        {
            if (AssetBundleLoader.Load<string>(BundleOf(path), path, skipError: true) is not { Length: > 0 } text)
                continue;
            _ResourceDir = path[..path.LastIndexOf('/')];
            Build(path, text);
            if (SceneManager.Exists() && data.Type != TmxRootType.Map)
                Node.Add<SearchLight>();
            return;
        }
        Log.Note($"There is no map for {data.BackgroundID}.");
        Template.Of("SampleBG").Create(Node).Part<Text>("Text").Value = data.BackgroundID;
    }

    /// <summary>Plays the background sound of the place.</summary>
    public void CheckSound() => _SceneManager?.BackgroundController.PlayPlaceSound(BackgroundData.BackgroundSE_Name, BackgroundData.BackgroundSE_Vol);

    /// <summary>Called by the buttons of the ways out. 0 is left, 1 top, 2 right, 3 bottom.</summary>
    [FromContent]
    public void NavigationButtonClicked(int index)
    {
        AudioExtentions.Play($"{SoundPrefixPath}/{NavigationSE}");
        Device.Current.Vibrate(Haptic.Selection);
        OnNavigationClick?.Invoke(index switch
        {
            0 => LeftBackground,
            1 => TopBackground,
            2 => RightBackground,
            _ => BottomBackground,
        }, NavigationEffect);
    }

    private void Build(string path, string text)
    {
        try
        {
            TmxMap map = TmxMap.Read(text);
            if (BackgroundData.Type == TmxRootType.Background)
                ReadProperties(map.Properties);
            Node.LocalPosition += new Vector2(-(map.TileWidth / 2), map.TileHeight / 2) * Node.Scale;
            int number = 0;
            Build(map.Layers, Node, ref number);
        }
        catch (XmlException exception)
        {
            Log.Content(path, exception.Message);
        }
    }

    private Vector2? _sizeOfWays;
    private float _aside;

    /// <summary>How many layers that can be tapped there are so far.</summary>
    private int _tapGroups;

    /// <summary>Creates the nodes of the layers. They are numbered from back to front; the end of a group takes a number, too.</summary>
    private void Build(IReadOnlyList<TmxLayer> layers, Node parent, ref int number)
    {
        Template pattern = Template.Of("TiledMapObject");
        foreach (TmxLayer layer in layers)
        {
            Node made = pattern.Create(parent, node => node.Name = layer.Name);
            made.LocalPosition = Vector2.Zero;          // the corner of the map, also in a view that has a size
            made.Get<TmxUtility>()!.InitObj(_SceneManager, layer, Node, ++number, BackgroundData.Type);
            if (layer.Kind == TmxLayerKind.Image)
            {
                var picture = made.Add<TmxImageLayerController>();
                if (BackgroundData.Type == TmxRootType.Map)
                    picture.InitForMap(_ResourceDir);
                else
                    picture.Init(_ResourceDir);
            }
            if (layer.Kind == TmxLayerKind.Objects)
                made.Add<TmxObjectGroupController>().Init(_tapGroups++);
            if (layer.Kind != TmxLayerKind.Group)
                continue;
            var group = made.Add<TmxGroupController>();
            group.Init();
            Build(layer.Layers, made, ref number);
            group.Complete();
            number++;
        }
    }

    private void ReadProperties(PropertyDict properties)
    {
        LeftBackground = Open("Left");
        RightBackground = Open("Right");
        TopBackground = Open("Top");
        BottomBackground = Open("Bottom");
        PlaceWays();
        NameWays();
        NavigationEffect = properties.GetValue("move_anim");
        if (properties.SoundEffect.Split('/') is [var folder, var name, ..])
            (SoundPrefixPath, NavigationSE) = (folder, name);
        InitSubBackground?.Invoke([LeftBackground, TopBackground, RightBackground, BottomBackground]);
        LeftBackground = AssetBundleLoader.GetfileName(LeftBackground);         // without the folder that some neighbours have
        RightBackground = AssetBundleLoader.GetfileName(RightBackground);
        TopBackground = AssetBundleLoader.GetfileName(TopBackground);
        BottomBackground = AssetBundleLoader.GetfileName(BottomBackground);
        string[] sound = properties.GetValue("bgm").Split('@');
        BackgroundData = BackgroundData with
        {
            BackgroundSE_Name = sound[0],
            BackgroundSE_Vol = sound is [_, { Length: > 4 } volume, ..] &&
                float.TryParse(volume.AsSpan(VolumeMark.Length), CultureInfo.InvariantCulture, out float share)
                ? share
                : 1f,
        };

        string Open(string way)
        {
            if (goNavigation is null || !properties.TryGetValue(way.ToLowerInvariant(), out string? neighbour))
                return "";
            Node arrow = goNavigation.Part(way);
            arrow.Active = true;
            if (way != "Bottom")
                arrow.GetOrAdd<LoopArrow>();
            return neighbour;
        }
    }

    private void NameWays()
    {
        foreach ((string way, string place) in new[] { ("Left", LeftBackground), ("Top", TopBackground), ("Right", RightBackground), ("Bottom", BottomBackground) })
            goNavigation?.Part<WaySign>(way).Write(PopupMapController.NameOfPlace(AssetBundleLoader.GetfileName(place)));
    }

    /// <summary>The ways out have the same size in every place. Those at the sides are as far out as the buttons.</summary>
    private void PlaceWays()
    {
        if (goNavigation is null || _SceneManager is null)
            return;
        _sizeOfWays ??= goNavigation.Scale;
        goNavigation.Scale = _sizeOfWays.Value * (_SceneManager.fMainScale / _SceneManager.SceneObjects.goPanel_Background.Scale.X);
        float aside = (Screen.Size.X / 2f - ScreenMargin.Width - HalfButton) * _SceneManager.fMainScale;
        goNavigation.Part("Left").AnchoredPosition -= new Vector2(aside - _aside, 0f);       // relative, since they may be moving
        goNavigation.Part("Right").AnchoredPosition += new Vector2(aside - _aside, 0f);
        _aside = aside;
    }
}
