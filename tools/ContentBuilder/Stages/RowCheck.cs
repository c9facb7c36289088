using System.Globalization;
using Game.Story;

namespace ContentBuilder;

/// <summary>Finds mistakes in a single row that do not depend on the rows around it.</summary>
public static class RowCheck
{
    /// <summary>Effects that are handled at the end of a block.</summary>
    public static readonly string[] OfBlocks = ["tansaku2", "zinmon2"];

    private static readonly (string Column, Func<GameCSVData, string> Cell, Func<string, string?> Mistake)[] Cells =
    [
        ("displayEffect", row => row.Index_displayEffect, cell => OfBlocks.Contains(cell) ? null : GameEffectController.MistakeIn(cell)),
        ("SE", row => row.Index_SE, GameSoundController.MistakeInEffect),
        ("BGM", row => row.Index_BGM, GameSoundController.MistakeInMusic),
        ("FadeTime", row => row.Index_FadeTime, RowFade.MistakeIn),
        ("Damage", row => row.Index_Damage, cell => decimal.TryParse(cell, NumberStyles.Number, CultureInfo.InvariantCulture, out _) ? null : $"\"{cell}\" is not a number"),
    ];

    public static IEnumerable<(string Column, string Reason)> MistakesIn(GameCSVData row)
    {
        foreach ((string column, Func<GameCSVData, string> cell, Func<string, string?> mistake) in Cells)
        {
            if (cell(row) is not "" and var text && mistake(text) is { } reason)
                yield return (column, reason);
        }
        (string Slot, string Number, string Effect)[] people =
        [
            ("A", row.Index_A_StandChara, row.Index_A_Effect), ("B", row.Index_B_StandChara, row.Index_B_Effect), ("C", row.Index_C_StandChara, row.Index_C_Effect),
        ];
        foreach ((string slot, string number, string effect) in people.Where(person => person.Effect != ""))
        {
            if ((StandingRules.IsNobody(number) ? "nobody stands there" : CharaEffect.MistakeIn(effect)) is { } reason)
                yield return ($"{slot}_Effect", reason);
        }
        int count = people.Count(person => !StandingRules.IsNobody(person.Number));
        string places = row.Index_AllCaraStand;
        if (places != "" && (places.Any(place => place is < '1' or > '5') || places.Length != 1 && places.Length != count))
            yield return ("AllCaraStand", $"\"{places}\" does not fit the number of people, {count}; write a position from 1 to 5 for each, or one for all");
    }
}
