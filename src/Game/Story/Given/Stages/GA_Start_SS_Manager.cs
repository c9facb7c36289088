// These members work, but the game itself does not call them.

namespace Game.Story;

/// <summary>The animation with which a special story begins, in the colour of the person whom it is about.</summary>
public sealed class GA_Start_SS_Manager : GA_Start_Manager
{
    private static readonly Dictionary<string, (string Clip, string Color)> Stories = new(StringComparer.Ordinal)
    {
        ["Profile1"] = ("ss_mai", "#AB2424"),
        ["Profile2"] = ("ss_imigo", "#5E969C"),
        ["Profile3"] = ("ss_tagata", "#7F9155"),
        ["Profile4"] = ("ss_kuro", "#5A4252"),
        ["Profile5"] = ("ss_shiro", "#F3E7D9"),
        ["Profile6"] = ("ss_makoto", "#866345"),
        ["Profile7"] = ("ss_shuji", "#9F7CB5"),
        ["Profile8"] = ("ss_soichi", "#424879"),
        ["Profile9"] = ("ss_mayuko", "#CC485F"),
    };

    // Set by the template
    public Particles? psRedPoint;
    public Graphic? srCircle;

    public new void PlayAnimation(string _StageName, Action action)
    {
        (string clip, string colour) = Stories.GetValueOrDefault(_StageName, ("ss_DontData", "#FF8800"));
        if (Color.TryParse(colour, out Color own))
        {
            srCircle?.Color = own;
            psRedPoint?.Color = own;
        }
        psRedPoint?.Node.Active = true;
        Begin(clip, action);
    }
}
