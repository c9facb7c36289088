using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>The picture of a layer. A dial has several, shown in turn.</summary>
public sealed class TmxImageLayerController : ExtendedBehaviour
{
    private const string Common = "story_common";
    private const string Up = "../";

    /// <summary>Shows artists what part the player will see. It is never shown in the game.</summary>
    private const string Frame = "frame+.png";

    private string _folder = "";
    private List<string> _loopImages = [];

    /// <summary>The middle of what is visible, as a share of the picture. The layer turns and scales about it.</summary>
    private Vector2 _middle = new(0.5f);

    public int CurrentImageIndex { get; private set; }

    public string CurrentImageName => _loopImages.ElementAtOrDefault(CurrentImageIndex) ?? "";

    private TmxUtility _TMXUtility => Get<TmxUtility>()!;

    private TmxLayer _ITmxLayer => _TMXUtility.ITmxLayer;

    private PropertyDict Properties => _ITmxLayer.Properties;

    /// <param name="resourcePath">The folder of the map.</param>
    public void Init(string resourcePath)
    {
        _folder = resourcePath;
        WorldSprite picture = Node.GetOrAdd<WorldSprite>();
        string source = _ITmxLayer.Source;
        if (source.EndsWith(Frame, StringComparison.Ordinal))
            return;
        if (Properties.ContainsKey("p_list_image") && TurnedTo() is { Length: > 0 } turned)
            source = source[..(source.LastIndexOf('/') + 1)] + turned;
        string path = Resolve(source);
        _folder = path[..path.LastIndexOf('/')];        // a dial's other pictures are beside the first
        Sprite? sprite = Load(path);
        if (sprite is not null)
            _middle = sprite.PixelsIn(new Rect(Vector2.Zero, sprite.Size)).Center / sprite.Size;
        picture.Sprite = sprite is null ? null : sprite with { Pivot = _middle };
        picture.SortingLayer = _TMXUtility.currentSortingLayerName;
        picture.Order = int.TryParse(Properties.GetValue("order_in_layer"), CultureInfo.InvariantCulture, out int order)
            ? order
            : _TMXUtility.currentSortingOrder;
        if (order > StandingRules.Front && _TMXUtility._SceneManager is { } story)
            Node.Add<BeforePeople>().Init(story, picture, order);
        Place(picture.Sprite?.Size ?? Vector2.Zero);
        if (Properties.TryGetValue("p_list_image", out string? images))
        {
            _loopImages = [.. images.Split(',')];
            CurrentImageIndex = _loopImages.IndexOf(Path.GetFileNameWithoutExtension(path));
        }
        Node.GetOrAdd<NestedFadeGroupSpriteRenderer>();
        if (Properties.ContainsKey("anim"))
            Node.Add<TmxImageAnimation>();
        if (Properties.GetValue("mask") == "none")
            Node.Add<Unmasked>();
        else if (Properties.TryGetValue("mask", out string? mask))
            Node.Add<LayerMask>().Other = _TMXUtility.rootObject.FindChild(mask);
    }

    /// <summary>The same for the plan, which needs only the picture.</summary>
    public void InitForMap(string resourcePath)
    {
        _folder = resourcePath;
        if (_ITmxLayer.Source.EndsWith(Frame, StringComparison.Ordinal) || Load(Resolve(_ITmxLayer.Source)) is not { } sprite)
            return;
        Image image = Node.GetOrAdd<Image>();
        image.Sprite = sprite;
        image.FitNative();
    }

    /// <summary>Crossfades to another picture; taps are off meanwhile. An empty name hides the layer.</summary>
    public void SetImage(string imageName)
    {
        Active(imageName != "");
        if (imageName == "" || Load(_folder.URLCombine(imageName)) is not { } sprite)
            return;
        float seconds = float.TryParse(Properties.GetValue("p_loop_fade"), CultureInfo.InvariantCulture, out float given) ? given : 0f;
        IDisposable block = Taps.Block();
        ImageDOCrossfade.DOFadeImage(Get<WorldSprite>()!, sprite with { Pivot = _middle }, seconds).OnKill(block.Dispose);
    }

    public void ChangeToImage(string imageName)
    {
        CurrentImageIndex = _loopImages.IndexOf(imageName);
        SetImage(imageName);
    }

    public string NextImageForPasswordPuzzle()
    {
        ChangeToImage(_loopImages[(CurrentImageIndex + 1) % _loopImages.Count]);
        return CurrentImageName;
    }

    public void ResetImageToDefault() => ChangeToImage(_loopImages[0]);

    public void Active(bool isShown) => Node.Active = isShown;

    /// <summary>The picture to which the player has turned a dial.</summary>
    private string TurnedTo()
    {
        if (_TMXUtility._SceneManager is not { } scene)
            return "";
        string place = _TMXUtility.rootObject.Get<TmxRootController>()!.BackgroundData.BackgroundID;
        return scene.SaveController.GetFlag($"{place}_password_puzzle_{Node.Name}") ?? "";
    }

    /// <summary>Resolves a path that is relative to the map's folder, and remembers the folder for the layer's other pictures.</summary>
    private string Resolve(string source)
    {
        while (source.StartsWith(Up, StringComparison.Ordinal))
        {
            _folder = _folder[..Math.Max(0, _folder.LastIndexOf('/'))];
            source = source[Up.Length..];
        }
        if (source.StartsWith(Common, StringComparison.Ordinal))
            (_folder, source) = ($"{_folder}/{Common}", source[Common.Length..]);
        return _folder.URLCombine(source);
    }

    private static Sprite? Load(string path)
    {
        string name = path.RemoveFromEnd(".png");
        if (GlobalGameSetting.GetImage(TmxRootController.BundleOf(path), name, skipError: true) is { } sprite)
            return sprite;
        Log.Content(path, "there is no such picture");
        return null;
    }

    /// <summary>Puts the layer in the middle, unless the map gives its upper left corner.</summary>
    private void Place(Vector2 size)
    {
        Vector2 corner = _ITmxLayer.Offset;
        Node.LocalPosition = corner != Vector2.Zero ? new Vector2(size.X / 2f + corner.X, -(size.Y / 2f + corner.Y))
            : _TMXUtility.tmxType == TmxRootType.Background ? GlobalGameSetting.LocalBackgroundPosition
            : GlobalGameSetting.LocalZoomPosition;
        Node.LocalPosition += (_middle - new Vector2(0.5f)) * size;
        if (float.TryParse(Properties.GetValue("scale"), CultureInfo.InvariantCulture, out float scale))
            Node.Scale = new Vector2(scale);
        if (float.TryParse(Properties.GetValue("rotate"), CultureInfo.InvariantCulture, out float degrees))
            Node.Rotation = degrees;
    }
}

/// <summary>Fades a picture in and out in a loop: a bubble over somebody who has something to say.</summary>
public sealed class TmxImageAnimation : Component
{
    private const float Seconds = 1.25f;

    protected override void OnStart()
    {
        if (Get<TmxUtility>()!.ITmxLayer.Properties.GetValue("anim") == "talk_bubble")
            Get<NestedFadeGroupSpriteRenderer>()!.DOFade(0.5f, 1f, Seconds).Loops(Tween.Forever, LoopKind.BackAndForth);
    }
}
