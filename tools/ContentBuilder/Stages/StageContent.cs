using Game.Framework;
using Game.Framework.Util;
using Game.Story;

namespace ContentBuilder;

/// <summary>Checks whether everything exists that a stage shows and plays. The rows must be checked in order, from the first on.</summary>
/// <param name="bundles">All bundles.</param>
internal sealed class StageContent(string stage, IEnumerable<GameCSVData> rows, IReadOnlyDictionary<string, Bundle> bundles)
{
    private readonly string[] _names = FirstColumn("TC/CSV/appcommon/AppCommon_CharaNameList");

    /// <summary>The bundles that the game opens for this stage.</summary>
    private readonly HashSet<string> _open =
    [
        .. StageBundles.Of(stage), .. StageBundles.ProcessCSVData(rows).Bundles,
        .. new[] { "AppCommonSceneSO", "StoryGameSceneSO" }.SelectMany(scene => TableAsset.Load<LoadSceneSO>(scene)?.List_Assetbundle ?? []),
    ];

    private readonly Dictionary<RowAsset, Node?> _made = [];

    /// <summary>All items in the game.</summary>
    public string[] Items { get; } = FirstColumn("TC/CSV/gamesetting/ItemExplain");

    /// <summary>The sheet that says which people appear in the notebook in which stage.</summary>
    public Grid People { get; } = TextLoader.ParseFromTextAsset(Sheet("TC/CSV/gamesetting/Character")) ?? Grid.Empty;

    /// <summary>The text of a map in its bundle.</summary>
    public string? MapAt(string path) => bundles.GetValueOrDefault(TmxRootController.BundleOf(path))?.Text(path);

    public IEnumerable<(string Column, string Reason)> MissingFor(GameCSVData row)
    {
        if (row.Index_Name != "" && row.Index_Name.All(char.IsAscii) && _names.Length > 0 && !_names.Contains(row.Index_Name))
            yield return ("Name", $"there is no \"{row.Index_Name}\" in AppCommon_CharaNameList");
        if (row.Index_Bg != "" && MapOf(row.Index_Bg) is null)
            yield return ("Bg", $"there is no place \"{row.Index_Bg}\"");
        if (row.NextTagType == enumTextNextType.GetItem && row.Index_NextTag.TrimStart("ig-") is var item && !Items.Contains(item))
            yield return ("NextTag", $"there is no \"{item}\" in ItemExplain");
        foreach (RowAsset asset in RowAssets.Of(row).Distinct())
        {
            if (!Has(asset))
                yield return (asset.Column, $"there is no \"{asset.Path}\" in the bundle {asset.Bundle}");
            else if (!_open.Contains(asset.Bundle))
                yield return (asset.Column, $"the bundle {asset.Bundle} must be listed in the stage's \"listAB\"");
            else if (asset.Path.StartsWith("still_spine/", StringComparison.Ordinal) && MistakeInFilm(asset, row) is { } reason)
                yield return (asset.Column, reason);
        }
        foreach ((string column, string number, string face, string mouth) in Standing(row).Where(person => !StandingRules.IsNobody(person.Number)))
        {
            string template = StandingRules.TemplateOf(number);
            if (Make(new RowAsset("", "chara", $"Chara/{template}/{template}"))?.GetBelow<Puppet>(includeHidden: true) is not { } puppet)
                continue;
            (string look, string? held) = CharaAnimationBase.CutFace(face);
            if (look != "" && !puppet.Has(look))
                yield return ($"{column}_Face", $"{template} has no face \"{look}\"");
            if (held is not null && puppet.Part($"hold_{held}") is null)
                yield return ($"{column}_Face", $"{template} has no \"{held}\" to hold");
            if (mouth is not ("" or "v") && !puppet.Has(mouth))
                yield return ($"{column}_Mouth", $"{template} has no mouth \"{mouth}\"");
        }
    }

    private static IEnumerable<(string Column, string Number, string Face, string Mouth)> Standing(GameCSVData row) =>
    [
        ("Main", row.Index_Main_StandChara, row.Index_Main_Face, row.Index_Main_Mouth), ("A", row.Index_A_StandChara, row.Index_A_Face, row.Index_A_Mouth),
        ("B", row.Index_B_StandChara, row.Index_B_Face, row.Index_B_Mouth), ("C", row.Index_C_StandChara, row.Index_C_Face, row.Index_C_Mouth),
    ];

    /// <summary>A film must either report its own end, or be a figure whose movement the row names.</summary>
    private string? MistakeInFilm(RowAsset film, GameCSVData row)
    {
        Node? made = Make(film);
        string? movement = row.Dict_Actions.Where(action => action.Key == "auto_spine" && film.Column == "CustomTag").Select(action => action.Value.Split(','))
            .Where(words => words[0] == film.Bundle).Select(words => words.ElementAtOrDefault(1) ?? "").FirstOrDefault();
        if (movement is null)
            return made?.Get<GameSpineAnimationBase>() is null ? $"\"{film.Bundle}\" does not report its end, so it can only be played by \"auto_spine#{film.Bundle},MOVEMENT\"" : null;
        Puppet? puppet = made?.GetBelow<Puppet>(includeHidden: true);
        return puppet?.Has(movement == "" ? puppet.Idle : movement) == true ? null : $"\"{film.Bundle}\" has no movement \"{movement}\"";
    }

    /// <summary>Creates a template outside of the tree, so that its components never start.</summary>
    private Node? Make(RowAsset asset)
    {
        RowAsset key = asset with { Column = "" };
        if (!_made.TryGetValue(key, out Node? made))
            _made[key] = made = bundles.GetValueOrDefault(asset.Bundle)?.Template(asset.Path)?.Create(new Node("Shelf"));
        return made;
    }

    private static string Sheet(string name) => Assets.Exists(name) ? Assets.Text(name) : "";

    private static string[] FirstColumn(string sheet) => [.. Sheet(sheet).Split('\n').Select(line => line.Split('\t')[0])];

    /// <summary>The map that a place has in this stage.</summary>
    private string? MapOf(string place) => bundles.TryGetValue(place, out Bundle? bundle)
        ? new GameBackgroundData { BackgroundID = place, AtStage = stage }.ListPath.Select(bundle.Text).FirstOrDefault(text => text is not null)
        : null;

    private bool Has(RowAsset asset) =>
        bundles.TryGetValue(asset.Bundle, out Bundle? bundle)
        && (bundle.SpriteNames.Contains(asset.Path) || bundle.Exists(asset.Path + SoundClip.Extension) || bundle.Exists(asset.Path + Template.Extension));
}
