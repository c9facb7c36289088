using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Finds out for plays what a player can read and press on the screen, and where a tap reaches it.</summary>
internal sealed class ScreenContents
{
    /// <summary>With less alpha than this, a thing counts as invisible. With more than 1 minus this, it hides what is behind it.</summary>
    private const float Faint = 0.05f;

    /// <summary>With a larger blur, text cannot be read.</summary>
    private const float UnreadableBlur = 6f;

    /// <summary>The points where a tap is tried, as fractions of the thing's size, the centre first.</summary>
    private static readonly Vector2[] Tries = [.. Enumerable.Range(0, 81)
        .Select(i => new Vector2(i % 9 + 1, i / 9 + 1) / 10f)
        .OrderBy(share => Vector2.Distance(share, new Vector2(0.5f)))];

    private readonly List<OnScreen> _all = [];
    private readonly Dictionary<Node, string> _texts = [];

    public ScreenContents()
    {
        World.Current.Renderer.FindAll(_all);
        var hiding = new List<Rect>();
        for (int i = _all.Count - 1; i >= 0; i--)
        {
            OnScreen seen = _all[i];
            if (seen.Graphic is IReadable { Words: { Length: > 0 } words } && CanBeRead(seen, hiding))
                _texts[seen.Graphic.Node] = words.ReplaceLineEndings(" ");
            if (seen.Alpha > 1f - Faint && seen.Graphic is Image { Sprite: null } or Cover { Coverage: >= 1f } or CircleWipe { Radius: <= 0f })
                hiding.Add(seen.Place);
        }
    }

    public bool CanRead(string text) => _texts.Values.Any(words => words.Contains(text, StringComparison.Ordinal));

    /// <summary>Where a tap hits the thing with this name, or with this text on it, and nothing inside or in front of it.</summary>
    public Aim AimToPress(string name, bool isText) => AimAt(name, isText, node =>
    {
        if (Listeners.TargetOf(node) is not { } target)
            return new Aim(null, $"{node.Path} does not react to taps", IsRefused: true);
        if (target.Get<Button>() is { IsInteractable: false } || target.Get<Slider>() is { Interactable: false })
            return new Aim(null, $"{target.Path} is disabled", IsRefused: true);
        return PointOn(target, hit => Listeners.TargetOf(hit) == target);
    });

    /// <summary>Where a tap hits this thing, or something inside it.</summary>
    public Aim AimToHold(string name, bool isText) => AimAt(name, isText, node => PointOn(node, hit => hit.IsInside(node)));

    /// <summary>Where a tap hits a random one of all things that can be pressed now; null when there is none.</summary>
    /// <param name="except">Those that are not pressed.</param>
    /// <param name="pressed">How often each was pressed before: what is new is more likely.</param>
    /// <param name="first">Those that are pressed before all others.</param>
    public Vector2? AnythingToPress(Random chance, Func<Node, bool>? except = null, Dictionary<string, int>? pressed = null, Func<Node, bool>? first = null)
    {
        Node[] targets = [.. Targets().Where(target => target.Get<Button>() is not { IsInteractable: false } && except?.Invoke(target) != true)];
        chance.Shuffle(targets);
        if (pressed is not null)
            targets = [.. targets.OrderBy(target => pressed.GetValueOrDefault(KeyOf(target)) * chance.NextSingle())];
        foreach (Node target in targets.OrderByDescending(target => first?.Invoke(target)))
        {
            if (PointOn(target, hit => Listeners.TargetOf(hit) == target).Point is not { } point)
                continue;
            if (pressed is not null)
                pressed[KeyOf(target)] = pressed.GetValueOrDefault(KeyOf(target)) + 1;
            return point;
        }
        return null;
    }

    /// <summary>Whether one of these can be pressed now.</summary>
    public bool CanPress(Func<Node, bool>? isMeant) => isMeant is not null && Targets().Any(isMeant);

    /// <summary>Identifies a thing even after its window has been closed and opened again.</summary>
    private static string KeyOf(Node target) => $"{target.Path} {target.Index}";

    /// <summary>An indented list of everything that can be read or pressed: names to press in brackets, texts in quotes.</summary>
    public string Describe()
    {
        HashSet<Node> pressed = [.. Targets()];
        pressed.RemoveWhere(node => PointOn(node, hit => Listeners.TargetOf(hit) == node).Point is null);
        List<string> lines = [Scenes.Active == "" ? "no scene" : $"scene {Scenes.Active}{(Taps.Enabled ? "" : ", taps are blocked")}"];
        foreach (Node top in Tops())
            lines.AddRange(Describe(top, pressed).Select(line => $"  {line}"));
        return string.Join('\n', lines);
    }

    private List<string> Describe(Node node, HashSet<Node> pressed)
    {
        var parts = new List<List<string>>();
        if (_texts.TryGetValue(node, out string? words))
            parts.Add([$"\"{words}\""]);
        foreach (Node child in node.Children)
        {
            if (child.Active && Describe(child, pressed) is { Count: > 0 } lines)
                parts.Add(lines);
        }
        if (pressed.Contains(node))
        {
            string[] texts = [.. parts.Where(part => part is [['"', ..]]).Select(part => part[0])];
            string title = string.Join(' ', [$"[{NameOf(node, pressed)}]", .. texts, .. StateOf(node)]);
            return [title, .. parts.Where(part => part is not [['"', ..]]).SelectMany(Indented)];
        }
        return parts.Count > 1 ? [node.Name, .. parts.SelectMany(Indented)] : parts.FirstOrDefault() ?? [];
    }

    /// <summary>Includes the parent's name where that tells it from others of the same name.</summary>
    private static string NameOf(Node node, HashSet<Node> pressed) =>
        node.Parent is { } around && pressed.Any(other => other.Name == node.Name && other.Parent?.Name != around.Name) ? $"{around.Name}/{node.Name}" : node.Name;

    private static IEnumerable<string> Indented(List<string> lines) => lines.Select(line => $"  {line}");

    private static IEnumerable<string> StateOf(Node node)
    {
        if (node.Get<Toggle>() is { } toggle)
            yield return toggle.IsOn ? "(on)" : "(off)";
        if (node.Get<Slider>() is { } slider)
            yield return string.Create(CultureInfo.InvariantCulture, $"({slider.Value})");
        if (node.Get<Button>() is { IsInteractable: false })
            yield return "(disabled)";
    }

    private static bool CanBeRead(in OnScreen seen, List<Rect> hiding)
    {
        if (seen.Alpha < Faint || (seen.Picture == ScreenPicture.Main && ScreenEffects.Main.Blur > UnreadableBlur))
            return false;
        Vector2 middle = seen.Place.Center;
        return !hiding.Exists(front => front.Contains(middle));
    }

    /// <summary>The first match that can be reached; if none can, the reason for the first.</summary>
    private Aim AimAt(string name, bool isText, Func<Node, Aim> reach)
    {
        Aim? refused = null;
        foreach (Node node in isText ? WithText(name) : Named(name))
        {
            Aim aim = reach(node);
            if (aim.Point is not null)
                return aim;
            refused ??= aim;
        }
        return refused ?? new Aim(null, "it is not on the screen");
    }

    private IEnumerable<Node> WithText(string text) => _texts
        .Where(entry => entry.Value.Contains(text, StringComparison.Ordinal))
        .OrderBy(entry => entry.Value.Length)
        .Select(entry => entry.Key);

    /// <summary>By its name or the end of its path.</summary>
    private static IEnumerable<Node> Named(string name) => Tops()
        .Where(top => top.Active)
        .SelectMany(top => top.Below())
        .Where(node => node.Name == name || node.Path == name || node.Path.EndsWith($"/{name}", StringComparison.Ordinal));

    private Aim PointOn(Node node, Func<Node, bool> isMeant)
    {
        Node? cover = null;
        foreach (OnScreen part in PartsOf(node))
        {
            foreach (Vector2 share in Tries)
            {
                Vector2 point = part.Place.Min + part.Place.Size * share;
                Node? hit = Input.At(point);
                if (hit is not null && isMeant(hit))
                    return new Aim(point);
                cover ??= hit;
            }
        }
        return cover is null ? new Aim(null, $"{node.Path} is not on the screen") : new Aim(null, $"{node.Path} is covered by {cover.Path}", IsRefused: true);
    }

    /// <summary>Its graphics that catch taps, the outermost first.</summary>
    private IEnumerable<OnScreen> PartsOf(Node node) =>
        _all.Where(part => part.Graphic.CatchesTaps && part.Graphic.Node.IsInside(node)).OrderByDescending(part => part.Graphic.Node == node);

    private IEnumerable<Node> Targets() =>
        _all.Where(part => part.Graphic.CatchesTaps).Select(part => Listeners.TargetOf(part.Graphic.Node)).OfType<Node>().Distinct();

    private static IEnumerable<Node> Tops() => [.. World.Current.Scene.Children, .. World.Current.Kept.Children];
}

/// <summary>Where to tap.</summary>
/// <param name="Point">Null when it cannot be reached: then <paramref name="Problem"/> says why.</param>
/// <param name="IsRefused">The thing is there, but the player cannot use it.</param>
internal readonly record struct Aim(Vector2? Point, string Problem = "", bool IsRefused = false);
