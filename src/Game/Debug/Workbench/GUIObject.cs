using System.Numerics;
using System.Text;

namespace Game.Debug;

public enum enumAlignment
{
    Left = 0,
    Center = 1,
    Right = 2,
}

/// <summary>Text in a box over the game, to watch a value while it changes. It appears when it is first used.</summary>
public sealed partial class GUIObject : Component
{
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 LabelPading;

    public float BoxWidth;
    public float BoxHeight;
    public Color BoxColor = new(0f, 0f, 0f, 0.39f);
    public Color LabelColor = new(1f, 0.92f, 0.016f);
    public enumAlignment Alignment;

    /// <summary>How many letters fit into the screen's width.</summary>
    public int FontSize = 50;

    private readonly StringBuilder _lines = new();
    private Text? _label;
    private Image? _box;

    public string LabelText { get; private set; } = "GUI Label";

    public void Text_Remove()
    {
        _lines.Clear();
        LabelText = "";
    }

    public void Text_AppendLine(string Text)
    {
        _lines.Append(Text).Append('\n');
        LabelText = _lines.ToString();
    }

    public void ViewOnGUI_Label()
    {
        _label ??= new Node("Label") { Parent = Node }.Add<Text>();
        _label.Node.Stretch();
        _label.Node.SizeDelta = -new Vector2(LabelPading.X + LabelPading.Z, LabelPading.Y + LabelPading.W);
        _label.Node.AnchoredPosition = new Vector2(LabelPading.X - LabelPading.Z, LabelPading.Y - LabelPading.W) / 2f;
        _label.Value = LabelText.TrimEnd('\n');
        _label.Color = LabelColor;
        _label.FontSize = MathF.Floor(Screen.Size.X / FontSize);
        _label.Align = Alignment switch
        {
            enumAlignment.Left => TextAlign.Left,
            enumAlignment.Right => TextAlign.Right,
            _ => TextAlign.Center,
        };
    }

    public void ViewOnGUI_Box()
    {
        if (_box is null)
        {
            _box = new Node("Box") { Parent = Node }.Add<Image>();
            _box.Node.Index = 0;
        }
        _box.Node.SizeDelta = new Vector2(BoxWidth, BoxHeight);
        _box.Color = BoxColor;
    }
}
