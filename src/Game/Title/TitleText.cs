using Game.Framework;

namespace Game.Title;

/// <summary>The texts of the title and its menu, and the pages that they open.</summary>
internal static class TitleText
{
    private const string Tag = "appmenu";

    public static string Words(string key) => TextLoader.LoadText(Tag, "AppMenu_UIText", key).BreakLineReplacement();

    public static string Address(string key) => ServerAddresses.Current.PageAt(TextLoader.LoadText(Tag, "AppMenu_URL", key));
}
