namespace Game.Story;

/// <summary>
/// How the four stages with a lamp have ended. Each value has two digits, joined by '-': the one that is in effect, and the one that will replace it. '0' is
/// no, '1' yes, and '9' none.
/// </summary>
public sealed class json_StoryEndFlag
{
    /// <summary>The names of the flags in the scripts.</summary>
    public static readonly string[] Names = ["save_osoto_4_43", "save_osoto_5_31", "save_osoto_7_24", "save_osoto_8_6"];

    private const string FirstValue = "0-9";

    public string Chapter4Flag = FirstValue;
    public string Chapter5Flag = FirstValue;
    public string Chapter7Flag = FirstValue;
    public string Chapter8Flag = FirstValue;

    private string _noFlag = FirstValue;

    /// <summary>A flag by its name in the scripts. Any other name leads to a flag that is not saved.</summary>
    internal ref string this[string name]
    {
        get
        {
            switch (name)
            {
                case "save_osoto_4_43":
                    return ref Chapter4Flag;
                case "save_osoto_5_31":
                    return ref Chapter5Flag;
                case "save_osoto_7_24":
                    return ref Chapter7Flag;
                case "save_osoto_8_6":
                    return ref Chapter8Flag;
                default:
                    return ref _noFlag;
            }
        }
    }
}
