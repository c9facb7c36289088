namespace Tests;

/// <summary>
/// Checks in each frame of a play that no sound of a button or a thing begins twice. That happens when both a button and the code that it calls play one, and
/// is twice as loud as any other click.
/// </summary>
internal sealed class ClickWatch : Component
{
    private static readonly string[] Folders = ["Audio_se/", "sound/se/"];

    /// <summary>They all mean that something was pressed, so two different ones are one too many, too.</summary>
    private static readonly string[] Presses = ["button", "ok", "cancel", "start", "tab"];

    public HashSet<string> Doubled { get; } = [];

    protected override void OnLateUpdate(float delta)
    {
        if (Input.Touch is not null)                    // the play may have tapped twice at once
            return;
        foreach (IGrouping<string, PlayingSound> same in Sound.All.Where(IsNew).GroupBy(sound => IsPress(sound) ? "a press" : sound.Name))
        {
            if (same.Count() > 1)
                Doubled.Add($"{same.Key} is heard {same.Count()} times at once in {Scenes.Active}");
        }
    }

    private static bool IsPress(PlayingSound sound) => Presses.Contains(sound.Name[(sound.Name.LastIndexOf('/') + 1)..]);

    private static bool IsNew(PlayingSound sound) =>
        sound.Position == 0f && (IsPress(sound) || Array.Exists(Folders, folder => sound.Name.StartsWith(folder, StringComparison.Ordinal)));
}
