using System.Collections;
using System.Globalization;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

public sealed partial class GameMainController
{
    private const string ShowOption = "show-";
    private const string HideOption = "hide-";
    private const string PlayAction = "auto_spine";

    /// <summary>The actions of a row that take no time. The two that take time are in <see cref="_DoTalkAction"/>.</summary>
    private static readonly Dictionary<string, Action<GameMainController, string>> RowActions = new(StringComparer.Ordinal)
    {
        ["talkmenu_chara_hide"] = (story, _) => story.SceneManager.BackgroundController.ActiveBackgroundCharacter(false),
        ["delete_item"] = (story, item) => story.SceneManager.ItemsController.RemoveItemInfo(item),
        ["tap_set"] = (story, value) => story.SetFlagFrom(value),
        ["tap_anothertag_set"] = (story, value) => story.CopyFlag(value),
        ["tap_action"] = (story, value) => story.ChangePlace(value),
        ["tap_call"] = (_, value) => Post(value.Split(',')),
        ["refreshmap"] = (story, _) => story.SceneManager.SearchUIController_.SetupButtonMaps(),
        ["delete_key"] = (story, flag) => story.SceneManager.SaveController.DeleteFlag(flag),
        ["preload_asset"] = (story, value) => story.Preload(value),
        ["autozoom"] = (story, zoom) => story.SceneManager.BackgroundController.Load_ZoomBackground(zoom),
    };

    /// <summary>Whether this is a valid action, such as "tap_set#lamp:lit" or "endtalk#close_all".</summary>
    internal static bool IsAction(string action)
    {
        string[] parts = action.Split('#', 2);
        return parts switch
        {
            [var sound] => sound.StartsWith(FilteredSound, StringComparison.Ordinal),
            [EndAction, var value] =>
                AtStageEnd.Concat(EndActions.Select(row => row.Beginning)).Any(beginning => value.StartsWith(beginning, StringComparison.Ordinal)),
            ["wait", var value] when !value.Contains('?') => float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out _),
            _ => parts[0] is "wait" or PlayAction || RowActions.ContainsKey(parts[0]),
        };
    }

    /// <summary>How many rows are running actions. Their lines follow after that, and until then the next row cannot start.</summary>
    private int _actingRows;

    /// <summary>Runs the actions of a row, one after another.</summary>
    private IEnumerator _DoTalkAction(ListWithDuplicates actions)
    {
        _actingRows++;
        try
        {
            foreach ((string key, string value) in actions)
            {
                if (key == "wait" && !IsPassingOver)
                {
                    _TalkUI.HideWindow();
                    yield return WaitSeconds(value);
                }
                else if (key == PlayAction)
                    yield return PlayStill(value);
                else if (RowActions.TryGetValue(key, out Action<GameMainController, string>? act))
                    act(this, value);
                while (IsPassingOver && SceneManager.BackgroundController.IsClosingZoom)
                    yield return null;                  // otherwise it would still be open in the next row
            }
        }
        finally
        {
            _actingRows--;
        }
    }

    private static void Post(string[] eventAndText) =>
        NotificationCenter.Instance?.PostNotification(eventAndText[0], eventAndText.Length > 1 ? eventAndText[1] : null);

    /// <summary>Waits for a number of seconds: "1.5", or "flag?2:0.5", where a saved value decides between two times and taps are blocked.</summary>
    private IEnumerator WaitSeconds(string value)
    {
        string[] parts = value.Split('?', ':');
        if (!value.Contains('?'))
        {
            yield return Waits.Seconds(SecondsOf(value));
        }
        else if (parts.Length < 3)
        {
            Fault($"\"{value}\" is not a valid wait.");
        }
        else
        {
            using IDisposable taps = Taps.Block();
            yield return Waits.Seconds(SecondsOf(parts[PPManager.GetBool(parts[0]) ? 1 : 2]));
        }
    }

    private IEnumerator PlayStill(string value)
    {
        string[] nameAndAnimation = value.Split(',');
        if (IsPassingOver)
        {
            SceneManager.StillController.AddUnlockStill(nameAndAnimation[0]);
            yield break;
        }
        bool isOver = false;
        ChangeUIMode(GameUIMode.StillUI);
        SceneManager.CharacterStandingController.offNeko();        // she comes back with the dialogue box
        using IDisposable taps = Taps.Block();
        Node? still = SceneManager.StillController.InitSpine(nameAndAnimation[0], nameAndAnimation.Length > 1 ? nameAndAnimation[1] : "", () => isOver = true);
        yield return Waits.Until(() => isOver || !still.Exists());
        ChangeUIMode(GameUIMode.TalkUI);
    }

    private void SetFlagFrom(string value)
    {
        if (TryCut(value, out string flag, out string text))
            SceneManager.SaveController.SetFlag(flag, text);
    }

    private void CopyFlag(string value)
    {
        if (TryCut(value, out string flag, out string other))
            SceneManager.SaveController.SetFlag(flag, SceneManager.SaveController.GetFlag(other));
    }

    private void ChangePlace(string value)
    {
        if (value.StartsWith("closezoom", StringComparison.Ordinal))
            SceneManager.BackgroundController.CloseZoom(false);
        else if (value.StartsWith(ShowOption, StringComparison.Ordinal))
            SceneManager.BackgroundController.BackgroundOption(value[ShowOption.Length..]);
        else if (value.StartsWith(HideOption, StringComparison.Ordinal))
            SceneManager.BackgroundController.BackgroundOption($"off-{value[HideOption.Length..]}");
    }

    private void Preload(string value)
    {
        if (value.Split('-', 3) is ["audio", var bundle, var path])
            AssetBundleLoader.Load<SoundClip>(bundle, path);
        else if (value.StartsWith("audio", StringComparison.Ordinal))
            Fault($"\"{value}\" must name a bundle and a sound.");
    }

    private bool TryCut(string value, out string before, out string after)
    {
        string[] parts = value.Split(':', 2);
        (before, after) = (parts[0], parts[^1]);
        if (parts.Length < 2)
            Fault($"\"{value}\" needs a \":\".");
        return parts.Length == 2;
    }

    private float SecondsOf(string text)
    {
        if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds))
            Fault($"\"{text}\" is not a number of seconds.");
        return seconds;
    }
}
