using System.Globalization;

namespace Game.Story;

/// <summary>Shows and hides things in a place for scripts, and decides whether the map's button is shown.</summary>
public sealed partial class GameBackgroundController
{
    private const string MapButton = "btn_map";
    private const string Off = "off-";
    private const string FadeMark = "fade:";

    /// <summary>The stage has one place at most, so the map is not needed.</summary>
    private bool _isMapLessThanOne;

    private bool _isButtonMapHaveCondition;
    private string _mapCondition = "";

    /// <summary>Once its condition has held, the button stays for the rest of the stage.</summary>
    public bool IsShowButtonMap()
    {
        if (_isMapLessThanOne || !CheckButtonMap())
            return false;
        _isButtonMapHaveCondition = false;
        return true;
    }

    public bool CheckButtonMap() => !_isButtonMapHaveCondition || SceneManager.SaveController.AutoParseCondition(_mapCondition);

    public void ResetSetting() => (_isMapLessThanOne, _isButtonMapHaveCondition, _mapCondition) = (false, false, "");

    /// <summary>Options joined by "@": "lamp" shows the lamp, "off-lamp" hides it, "off-lamp-fade:0.5" in half a second.</summary>
    public void BackgroundOption(string options)
    {
        foreach (string option in options.Split('@'))
        {
            bool isShown = !option.StartsWith(Off, StringComparison.Ordinal);
            string[] parts = (isShown ? option : option[Off.Length..]).Split('-');
            if (FindForScript(parts[0]) is not { } thing)
                continue;
            Remember(option);
            float seconds = parts.Length > 1 ? Seconds(parts[1]) : 0f;
            if (isShown)
                Presence.Of(thing).Show(seconds);
            else
                Presence.Of(thing).Hide(seconds);
        }
    }

    /// <summary>One row can open or close a close-up and also change the place behind it.</summary>
    private Node? FindForScript(string path) => (IsClosingZoom ? null : FindInZoom(path)) ?? FindInBackground(path);

    private static float Seconds(string fade) =>
        fade.Length > FadeMark.Length && float.TryParse(fade.AsSpan(FadeMark.Length), CultureInfo.InvariantCulture, out float seconds) ? seconds : 0f;

    /// <summary>
    /// Saved, so that the place looks the same when the player comes back. An option that is in the record already replaces the whole record.
    /// </summary>
    private void Remember(string option)
    {
        string flag = StoryFlag.Options(ActiveBackgroundName);
        string saved = SceneManager.SaveController.GetFlag(flag);
        SceneManager.SaveController.SetFlag(flag, saved == "" || saved.Contains(option, StringComparison.Ordinal) ? option : $"{saved},{option}");
    }
}
