using Game.Framework;
using Game.Story;

namespace ContentBuilder;

/// <summary>Something in a bundle that a row needs.</summary>
/// <param name="Column">The column of the row that names it.</param>
public readonly record struct RowAsset(string Column, string Bundle, string Path);

/// <summary>Lists everything that a row of a script needs from bundles: pictures, people, sounds, cut-scenes.</summary>
public static class RowAssets
{
    public static IEnumerable<RowAsset> Of(GameCSVData row) =>
    [
        .. Person("Main_StandChara", row.Index_Main_StandChara), .. Person("A_StandChara", row.Index_A_StandChara),
        .. Person("B_StandChara", row.Index_B_StandChara), .. Person("C_StandChara", row.Index_C_StandChara),
        .. CutScene("NextTag", row.Index_NextTag, "spine#", "spine_start#"),
        .. row.Dict_Actions.SelectMany(action => InAction(action.Key, action.Value)),
        .. Effects("SE", row.Index_SE), .. Effects("Bg", row.Index_MoveSE), .. Effects("FadeTime", RowFade.Read(row.Index_FadeTime).MoveSound),
        .. Effects("A_Effect", CharaEffect.Parse(row.Index_A_Effect).Sound), .. Effects("B_Effect", CharaEffect.Parse(row.Index_B_Effect).Sound),
        .. Effects("C_Effect", CharaEffect.Parse(row.Index_C_Effect).Sound),
        .. Music(row.Index_BGM),
        .. Voice(row.Index_Voice),
        .. Still("Illust", row.Index_Illust),
    ];

    private static IEnumerable<RowAsset> Person(string column, string number)
    {
        if (StandingRules.IsNobody(number))
            return [];
        string template = StandingRules.TemplateOf(number);
        return [new RowAsset(column, "chara", $"Chara/{template}/{template}")];
    }

    private static IEnumerable<RowAsset> InAction(string key, string value) => key switch
    {
        "auto_spine" => CutScene("CustomTag", value.Split(',')[0], ""),
        "preload_asset" when value.Split('-', 3) is ["audio", var bundle, var path] => [new RowAsset("CustomTag", bundle, path)],
        "endtalk" when value.StartsWith("still-", StringComparison.Ordinal) => Still("CustomTag", value["still-".Length..]),
        "endtalk" when value.StartsWith("se-", StringComparison.Ordinal) => Effects("CustomTag", value.Split('-')[1]),
        "endtalk" => CutScene("CustomTag", value, "spine#", "spine-"),
        _ => [],
    };

    /// <param name="beginnings">The prefixes of the name.</param>
    private static IEnumerable<RowAsset> CutScene(string column, string text, params string[] beginnings) =>
        from beginning in beginnings
        where text.StartsWith(beginning, StringComparison.Ordinal)
        let name = text[beginning.Length..]
        select new RowAsset(column, name, $"still_spine/{name}/{name}");

    private static IEnumerable<RowAsset> Still(string column, string layers) =>
        from layer in layers.Split(layers.Contains('-') ? '-' : '@', StringSplitOptions.RemoveEmptyEntries)
        let bundle = StageBundles.OfStill(layer)
        select new RowAsset(column, bundle, $"{bundle}/{layer}");

    private static IEnumerable<RowAsset> Voice(string name) =>
        name == "" ? [] : [new RowAsset("Voice", GlobalGameSetting.ParseVoiceABTag(name), $"sound/voice/{name}")];

    /// <summary>Sound effects: "drum", "ui/get", "drum-bell", "drum*0.5", "after*drum", "rain-loop"; "no" stops them.</summary>
    internal static IEnumerable<RowAsset> Effects(string column, string cell)
    {
        string command = cell.TrimStart("after*");
        if (command == "" || command.StartsWith("no", StringComparison.Ordinal))
            return [];
        int slash = command.LastIndexOf('/');
        string folder = slash < 0 ? "se" : command[..slash];
        string name = command[(slash + 1)..];
        string[] names = name.Contains('*') ? [name.Split('*')[0]]
            : name.EndsWith("loop", StringComparison.Ordinal) ? [name.RemoveFromEnd("-loop")]
            : name.Split('-');
        return names.Select(one => new RowAsset(column, folder.Split('/')[0], $"sound/{folder}/{one}"));
    }

    /// <summary>Music: "waltz", "after*waltz", "effect_after*waltz"; "no" stops it.</summary>
    private static IEnumerable<RowAsset> Music(string cell)
    {
        string name = cell.TrimStart("effect_").TrimStart("after*");
        return name.Split('*')[0] is "" or "no" or "no_after"
            ? []
            : GameSoundController.PiecesOf(name).Select(piece => new RowAsset("BGM", $"bgm_{piece.ToLowerInvariant()}", $"sound/bgm/{piece}"));
    }
}
