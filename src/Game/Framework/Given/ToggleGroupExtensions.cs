// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class ToggleGroupExtensions
{
    public static IReadOnlyList<Toggle> GetToggles(this ToggleGroup group) => group.Toggles;

    public static int Count(this ToggleGroup group) => group.Toggles.Count;

    public static Toggle Get(this ToggleGroup group, int index) => group.Toggles[index];
}
