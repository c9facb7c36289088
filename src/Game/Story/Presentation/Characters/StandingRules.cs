namespace Game.Story;

/// <summary>Rules that need only the cells of a row: which puppet wears a costume, where everybody stands, and who is in front.</summary>
public static class StandingRules
{
    public const string Nobody = "00";

    /// <summary>Drawing order of a puppet among the others.</summary>
    public const int Behind = 350;

    public const int Base = 351;
    public const int Front = 352;

    /// <summary>Drawing order of all of them in the scene. Things of a place with a higher order than <see cref="Front"/> are drawn over them.</summary>
    public const int Layer = -1000;

    /// <summary>The distance between people whose places lie side by side.</summary>
    private const float Step = 258f;

    /// <summary>
    /// The five places, from left to right, relative to the middle. The first is a little further in, since the close-up character is left of it.
    /// </summary>
    private static readonly float[] PlaceX = [-430f, -Step, 0f, Step, 2f * Step];

    private static readonly (string Template, string[] Costumes)[] Wardrobe =
    [
        ("chara_01_neko", ["01", "40", "41", "42", "43", "80", "81"]),
        ("chara_02_atori", ["02", "44", "45", "66", "68"]),
        ("chara_03_manager", ["03"]),
        ("chara_04_menou", ["04"]),
        ("chara_05_ruri", ["05", "47", "69"]),
        ("chara_06_osoto", ["06", "26", "27", "46", "48", "83"]),
        ("chara_07_kiriko", ["07"]),
        ("chara_08_ando", ["08", "12", "24", "82"]),
        ("chara_09_kyoko", ["09", "29", "85"]),
        ("chara_10_toru", ["10", "31", "84"]),
        ("chara_11_kanekono", ["11", "36"]),
        ("chara_39_elevatorgirl", ["39"]),
        ("chara_54_hellmonkey", ["54"]),
        ("chara_65_ruri", ["65", "67", "86"]),
        ("chara_71_hisane", ["70", "71", "72"]),
    ];

    /// <summary>The real person behind a disguised speaker's name.</summary>
    private static readonly Dictionary<string, string> Disguises = new(StringComparer.Ordinal)
    {
        ["fireman"] = "manager",
        ["torumask"] = "toru",
        ["n_toru"] = "toru",
        ["kyokomask"] = "kyoko",
        ["gambler"] = "ando",
        ["pansy"] = "osoto",
        ["olvanman"] = "atori",
    };

    public static bool IsNobody(string number) => number is "" or Nobody;

    /// <summary>The template of a costume. A number that is not in the wardrobe is itself the name of a template.</summary>
    public static string TemplateOf(string number) => Array.Find(Wardrobe, puppet => puppet.Costumes.Contains(number)).Template ?? number;

    /// <summary>The place of each slot, from 1 at the left to 5 at the right; 0 for an empty one.</summary>
    /// <param name="digits">One digit for all, one for each person, or none for the usual places.</param>
    public static int[] PlacesOf(IReadOnlyList<string> numbers, string digits)
    {
        if (digits == "")
            digits = numbers.Count(number => !IsNobody(number)) switch { 1 => "3", 2 => "24", _ => "135" };
        int person = 0;
        return [.. numbers.Select(number => IsNobody(number) ? 0 : PlaceAt(digits.Length == 1 ? 0 : person++))];

        int PlaceAt(int index) => index < digits.Length && digits[index] is >= '1' and <= '5' and var digit ? digit - '0' : 3;
    }

    /// <summary>The x of each slot, relative to the middle. People move to the right if the one before them would be too close.</summary>
    /// <param name="places">From <see cref="PlacesOf"/>.</param>
    public static float[] SpotsOf(int[] places)
    {
        float[] spots = new float[places.Length];
        float nearest = PlaceX[0];
        foreach (int place in places.Where(place => place > 0).Distinct().Order())
        {
            float spot = MathF.Max(PlaceX[place - 1], nearest);
            for (int slot = 0; slot < places.Length; slot++)
                spots[slot] = places[slot] == place ? spot : spots[slot];
            nearest = spot + Step;
        }
        return spots;
    }

    /// <summary>The drawing order of a person while a line is spoken; null if it does not change.</summary>
    /// <param name="name">The name of a shown object, such as "chara_05_ruri(Clone)".</param>
    /// <param name="closeUp">The name of the close-up character's object; empty if there is none.</param>
    /// <param name="speaker">The key of the speaker; empty for nobody.</param>
    public static int? OrderOf(string name, string closeUp, string speaker, string voice)
    {
        if (speaker is "" or "neko" or "newcomer")
            return null;
        string person = PartOf(name, 1);
        if (voice.Contains(person, StringComparison.Ordinal))
            return Front;
        if (closeUp != "" && voice.Contains(PartOf(closeUp, 0), StringComparison.Ordinal))
            return null;
        return person.Contains(Disguises.GetValueOrDefault(speaker, speaker), StringComparison.Ordinal) ? Front : Behind;
    }

    /// <summary>"05_ruri" for "chara_05_ruri(Clone)".</summary>
    public static string TagOf(string name) =>
        name.Replace("(Clone)", "", StringComparison.Ordinal).ToLowerInvariant().Replace("chara_", "", StringComparison.Ordinal);

    /// <summary>"manager" for "chara_03_manager_point(Clone)": the person without number and pose.</summary>
    public static string PersonOf(string name) => PartOf(name, 1);

    private static string PartOf(string name, int index) => TagOf(name).Split('_').ElementAtOrDefault(index) ?? name;
}
