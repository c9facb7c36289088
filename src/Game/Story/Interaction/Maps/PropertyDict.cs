using System.Xml.Linq;
using Game.Framework;

namespace Game.Story;

/// <summary>What an artist has written about a map or one of its layers: each property as it stands, and those that are lists read as such.</summary>
public sealed class PropertyDict : Dictionary<string, string>
{
    /// <summary>Begins the actions of every tap. One that stands in a map does the same, but is nobody's to take back.</summary>
    public static readonly TmxActionData FirstOfTap = new(nameof(TmxActionType.tapNG));

    /// <summary>From the element that holds the "properties"; one without them has none.</summary>
    public PropertyDict(XElement owner) : base(StringComparer.Ordinal)
    {
        foreach (XElement property in owner.Elements("properties").Elements("property"))
        {
            string name = (string?)property.Attribute("name") ?? "";
            string value = (string?)property.Attribute("value") ?? property.Value;      // several lines stand in the element itself
            Read(name, value);
            this[name] = value;
        }
    }

    /// <summary>What a tap makes happen at once.</summary>
    public List<TmxActionData>? ACTIONS { get; private set; }

    /// <summary>What happens by itself when the layer is first seen.</summary>
    public List<TmxActionData>? AUTO_ACTIONS { get; private set; }

    /// <summary>What waits until the close look has been closed.</summary>
    public List<TmxActionData>? ACTIONS_AFTERCLOSE { get; private set; }

    /// <summary>Flags, and whether each must hold.</summary>
    public Dictionary<string, bool>? HIDE_WHEN { get; private set; }

    public Dictionary<string, bool>? SHOW_WHEN { get; private set; }

    public List<string>? List_TapTalk { get; private set; }

    /// <summary>What is said when the wrong thing was tried.</summary>
    public List<string>? List_TapTalk_NG { get; private set; }

    public string SoundEffect { get; private set; } = "";

    public string GetValue(string name, string defaultValue = "") => this.GetValueOrDefault(name, defaultValue);

    private void Read(string name, string value)
    {
        switch (name)
        {
            case "tap_action":
                ReadActions(value);
                break;
            case "auto_tap_action":
                AUTO_ACTIONS = [.. Actions(value)];
                break;
            case "hide_when":
                HIDE_WHEN = Conditions(value);
                break;
            case "show_when":
                SHOW_WHEN = Conditions(value);
                break;
            case "tap_talk":
                List_TapTalk = [.. value.SplitByNewLine()];
                break;
            case "tap_talk_ng":
                List_TapTalk_NG = [.. value.SplitByNewLine()];
                break;
            case "se":
                SoundEffect = value;
                break;
        }
    }

    /// <summary>Taps rest from the first action to the last, wherever that one stands.</summary>
    private void ReadActions(string value)
    {
        (ACTIONS, ACTIONS_AFTERCLOSE) = ([], []);
        if (value == "")
            return;
        List<TmxActionData> list = ACTIONS;
        list.Add(FirstOfTap);
        foreach (TmxActionData action in Actions(value))
        {
            if (action.ClosesZoom)
                list = ACTIONS_AFTERCLOSE;
            list.Add(action);
        }
        list.Add(new TmxActionData(nameof(TmxActionType.tapOK)));
    }

    private static IEnumerable<TmxActionData> Actions(string value) =>
        value.SplitByNewLine(StringSplitOptions.RemoveEmptyEntries).Select(line => new TmxActionData(line));

    /// <summary>A line without a value is a mistake that the content builder reports; here it says nothing.</summary>
    private static Dictionary<string, bool> Conditions(string value)
    {
        var conditions = new Dictionary<string, bool>(StringComparer.Ordinal);
        foreach (string line in value.SplitByNewLine())
        {
            if (line.Split(':') is [var flag, var expected, ..])
                conditions[flag] = expected.ToBool();
        }
        return conditions;
    }
}
