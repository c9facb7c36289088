namespace Game.Story;

/// <summary>The kinds of actions, by their names in the maps.</summary>
public enum TmxActionType
{
    none = 0,
    wait = 1,
    WaitUntil = 2,
    wait_talk_end = 3,
    wait_spine_end = 4,
    wait_getitem_end = 5,
    show = 6,
    hide = 7,
    rotate = 8,
    showbg = 9,
    hidebg = 10,
    showbg_sugu = 11,
    hidebg_sugu = 12,
    tap_talk = 13,
    addanswer = 14,
    password_answer = 15,
    se = 16,
    spine = 17,
    call = 18,
    sendmessage = 19,
    effect = 20,
    getitem = 21,
    tapOK = 22,
    tapNG = 23,
    tap_vibra = 24,
    close_zoom = 25,
    close_all_zoom = 26,
    stop_bgm = 27,
}

/// <summary>An action of a map. "show:door_open@fade:0.5" shows the layer of that name within half a second.</summary>
public sealed record TmxActionData
{
    private const string WaitMark = "wait:";
    private const string ItemMark = "tap_getitem";

    public TmxActionData()
    {
    }

    public TmxActionData(string line)
    {
        if (line.StartsWith(WaitMark, StringComparison.Ordinal))
        {
            (Type, Parameter) = (TmxActionType.wait, line[WaitMark.Length..]);
        }
        else if (line.StartsWith(ItemMark, StringComparison.Ordinal))
        {
            (Type, Parameter) = (TmxActionType.getitem, line[Math.Min(line.Length, ItemMark.Length + 1)..]);
        }
        else
        {
            string[] halves = line.Split('@');
            string[] parts = halves[0].Split(':');
            Type = Enum.TryParse(parts[0], out TmxActionType type) && Enum.GetName(type) == parts[0] ? type : TmxActionType.none;
            SearchPath = parts.ElementAtOrDefault(1);
            Parameter = halves.ElementAtOrDefault(1);
        }
    }

    public TmxActionType Type { get; init; }

    /// <summary>Its target: a layer's path of names, or the name of a talk or a sound.</summary>
    public string? SearchPath { get; init; }

    public string? Parameter { get; init; }

    public bool ClosesZoom => Type is TmxActionType.close_zoom or TmxActionType.close_all_zoom;
}
