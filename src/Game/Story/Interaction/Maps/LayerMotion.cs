using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Framework;

namespace Game.Story;

/// <summary>
/// Animates a layer by its property "moves". Each line names a value and its curve: "turn 0:0 1.2:9 2.5:0". It loops by the game's clock, so equal curves on
/// different layers stay in step.
/// </summary>
public sealed class LayerMotion : Component, IDrawScope
{
    private const string Condition = "while";

    /// <summary>
    /// What a line can begin with. "pivot 1812,462" is the point of the map about which the layer turns and scales; "while fire" pauses it until this flag
    /// holds.
    /// </summary>
    public static readonly string[] Words = ["pivot", "once", Condition, "turn", "x", "y", "sizeX", "sizeY", "alpha"];

    private readonly Dictionary<string, Curve> _curves = new(StringComparer.Ordinal);
    private Vector2 _home;
    private Vector2? _pivot;
    private bool _isOnce;
    private bool _isOfStage;
    private Func<bool>? _mayMove;
    private bool _isSized;
    private bool _held;
    private double? _begun;
    private float _alpha = 1f;

    /// <summary>Whether a line of the property is valid.</summary>
    public static bool IsValid(string line) => line.Split(' ', 2) switch
    {
        ["once"] => true,
        [Condition, var flag] => flag != "",
        ["pivot", var point] => ReadPoint(point) is not null,
        [var word, var keys] => Words.Contains(word) && Curve.TryParse(keys, out _),
        _ => false,
    };

    /// <param name="flags">Null outside the story: there no layer waits for a flag.</param>
    public void Init(string moves, GameAutoSaveController? flags = null)
    {
        foreach (string[] line in moves.SplitByNewLine().Select(line => line.Trim()).Where(IsValid).Select(line => line.Split(' ', 2)))
        {
            if (line[0] == "once")
                _isOnce = true;
            else if (line[0] == Condition)
                _mayMove = flags is null ? null : () => flags.GetBoolFlag(line[1]);
            else if (line[0] == "pivot")
                _pivot = ReadPoint(line[1]);
            else if (Curve.TryParse(line[1], out Curve? curve))
                _curves[line[0]] = curve!;
        }
    }

    void IDrawScope.Enter(ref DrawScope scope) => scope.Alpha *= _alpha;

    protected override void OnStart() =>
        (_home, _isOfStage) = (Node.LocalPosition, Node.GetAbove<Turn>() is not null);

    protected override void OnUpdate(float delta)
    {
        if (_isOnce && _isOfStage && Taps.Enabled && AppScene.Popup is { isPopupShowing: true })
            _begun += delta;                    // "once" pauses while a popup is open over it
        bool holds = _mayMove?.Invoke() != false;
        if (_isOnce && holds && !_held)
            _begun = Clock.Time;                // and starts again whenever the flag holds anew
        _held = holds;
        if (_isOnce ? _begun is null : !holds)
            return;
        Vector2 pivot = _pivot ?? _home;
        _alpha = Now("alpha", 1f);
        float turn = Now("turn", 0f);
        var size = new Vector2(Now("sizeX", 1f), Now("sizeY", 1f));
        Vector2 arm = Vector2.Transform((_home - pivot) * size, Matrix3x2.CreateRotation(turn * (MathF.PI / 180f)));
        Node.LocalPosition = pivot + arm + new Vector2(Now("x", 0f), Now("y", 0f));
        Node.Rotation = turn;
        if (size != Vector2.One || _isSized)
            Node.Scale = size;                  // else the reaction to a tap may scale it
        _isSized = size != Vector2.One;
    }

    private float Now(string word, float atRest)
    {
        if (!_curves.TryGetValue(word, out Curve? curve))
            return atRest;
        double time = Clock.Time - (_begun ?? 0);
        return curve.At((float)(_isOnce ? time : time % curve.Seconds));
    }

    private static Vector2? ReadPoint(string text) =>
        text.Split(',') is [var x, var y] && float.TryParse(x, CultureInfo.InvariantCulture, out float right)
            && float.TryParse(y, CultureInfo.InvariantCulture, out float down)
            ? new Vector2(right, -down)
            : null;
}
