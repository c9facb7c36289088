using System.Xml.Linq;
using Game.Framework;

namespace Game.Story;

/// <summary>The properties of a map or one of its layers: all of them as text, and those that are lists in parsed form, too.</summary>
public sealed class PropertyDict : Dictionary<string, string>
{
    /// <summary>
    /// The first action of every tap. It switches taps off, but never for longer than the run lasts. The same action written in a map is only undone by a later
    /// one.
    /// </summary>
    public static readonly TmxActionData FirstOfTap = new(nameof(TmxActionType.tapNG));

    /// <summary>Reads the "properties" of an element, if it has any.</summary>
    public PropertyDict(XElement owner) : base(StringComparer.Ordinal)
    {
        foreach (XElement property in owner.Elements("properties").Elements("property"))
        {
            string name = (string?)property.Attribute("name") ?? "";
            string value = (string?)property.Attribute("value") ?? property.Value;      // a value of several lines is the element's text
            Read(name, value);
            this[name] = value;
        }
    }

    /// <summary>What a tap does at once.</summary>
    public List<TmxActionData>? ACTIONS { get; private set; }

    /// <summary>Actions that run by themselves when the layer is first shown.</summary>
    public List<TmxActionData>? AUTO_ACTIONS { get; private set; }

    /// <summary>What a tap does once the close-up has been closed.</summary>
    public List<TmxActionData>? ACTIONS_AFTERCLOSE { get; private set; }

    /// <summary>The layer is hidden when these flags have these values.</summary>
    public Dictionary<string, bool>? HIDE_WHEN { get; private set; }

    public Dictionary<string, bool>? SHOW_WHEN { get; private set; }

    public List<string>? List_TapTalk { get; private set; }

    /// <summary>Talks after a wrong attempt.</summary>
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

    /// <summary>Taps are off from the first action to the last, even if that waits for the close-up to be closed.</summary>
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

    /// <summary>The content builder reports a line without a value; here it is ignored.</summary>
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
