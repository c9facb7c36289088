using System.Text.RegularExpressions;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The log of all lines so far, with their voices.</summary>
public sealed partial class GameTextLogController : ExtendedBehaviour<SM_StoryGame>
{
    private const float FadeSeconds = 0.3f;
    private const float RoomBelow = 28f;

    /// <summary>Voices with this in their name are sounds without words.</summary>
    private const string NoWords = "_s_";

    private string[][] _entries = [];
    private CellList _lines = null!;
    private int _playing = -1;
    private Routine? _stop;

    /// <param name="fromInfoMenu">The notebook is open below, and is shown again afterwards.</param>
    public void ButtonTextLog_Click(bool fromInfoMenu, bool playSound)
    {
        StoryPopupController popups = SceneManager.InGamePopupController;
        if (SceneManager.MainController.LogText.Count == 0 || popups.Show(InGamePopupType.TextLog, FadeSeconds, playSound) is not { } popup)
            return;
        SceneManager.CharacterStandingController.characterActiveHide(false);
        Engine.Group group = popup.Get<Engine.Group>()!;
        group.Interactable = false;
        Tween.Call(popup, FadeSeconds, () => group.Interactable = true);

        _entries = [.. SceneManager.MainController.LogText.Reverse().Select(entry => entry.Split('\n'))];
        _lines = popup.GetBelow<CellList>()!;
        _lines.SizeOf = MeasureWith(_lines.Node.Children[0]);
        _lines.Show(_entries.Length, updateFunc_LogTextd);
        _lines.JumpTo(_entries.Length - 1);
        popup.Part<Button>("btn_back").Clicked += () => Close(fromInfoMenu);
    }

    /// <summary>Called when the voice has ended or another one begins.</summary>
    public void StopLogVoice()
    {
        _stop?.Stop();
        int playing = _playing;
        _playing = -1;
        if (_lines.Exists() && _lines.CellOf(playing) is { } row)
            ShowVoice(row, isPlaying: false);
    }

    private static string LineOf(string[] entry)
    {
        string line = entry[1].Contains("[speed", StringComparison.Ordinal) ? Tags().Replace(entry[1], "") : entry[1];
        return line.BreakLineReplacement();
    }

    private static void ShowVoice(Node row, bool isPlaying)
    {
        row.Part("btn_Voice/OFF").Active = !isPlaying;
        row.Part("btn_Voice/ON").Active = isPlaying;
    }

    /// <summary>Returns the height of a line's cell: long lines need more room.</summary>
    private Func<int, float> MeasureWith(Node pattern)
    {
        Text text = pattern.Part<Text>("text_serif");
        float above = -text.Node.AnchoredPosition.Y;
        return index =>
        {
            text.Value = LineOf(_entries[index]);
            return MathF.Max(pattern.Size.Y, above + text.PreferredHeight(text.Node.Size.X) + RoomBelow);
        };
    }

    private void updateFunc_LogTextd(Node row, int index)
    {
        string[] entry = _entries[index];
        row.Part<Text>("text_name").Value = entry[0].BreakLineReplacement();
        row.Part<Text>("text_serif").Value = LineOf(entry);
        Sprite? picture = entry[2] == "" ? null : GlobalGameSetting.GetImage("log_icon", $"log_icon/{entry[2]}", skipError: true);
        Image icon = row.Part<Image>("ICON");
        icon.Sprite = picture ?? icon.Sprite;
        icon.Alpha = picture is null ? 0f : 1f;

        Node voice = row.Part("btn_Voice");
        voice.Active = entry.Length > 3 && !entry[3].Contains(NoWords, StringComparison.Ordinal);
        ShowVoice(row, index == _playing);
        Button button = voice.Get<Button>()!;
        button.RemoveAllListeners();
        if (voice.Active)
            button.Clicked += () => PlayLogVoice(index, $"voice/{entry[3]}");
    }

    private void PlayLogVoice(int index, string voice)
    {
        if (AudioManager.AudioManagerInstance is not { } sound || sound.returnPlayingVoice(voice))
            return;
        StopLogVoice();
        AudioExtentions.Play(voice);
        _playing = index;
        if (_lines.CellOf(index) is { } row)
            ShowVoice(row, isPlaying: true);
        _stop = Run(StopAfter(sound.returnUntilEndVoice()));
    }

    private System.Collections.IEnumerator StopAfter(float seconds)
    {
        yield return Waits.Seconds(seconds);
        StopLogVoice();
    }

    private void Close(bool fromInfoMenu)
    {
        SceneManager.CharacterStandingController.characterActiveHide(true);
        if (_playing >= 0)
            AudioManager.AudioManagerInstance?.StopVoice(FadeSeconds);
        StopLogVoice();
        PlaySound("cancel");
        SceneManager.InGamePopupController.Destroy(InGamePopupType.TextLog, fromInfoMenu ? InGamePopupOverlay.Show : InGamePopupOverlay.Hide);
    }

    [GeneratedRegex(@"\[[^\]]+\]")]
    private static partial Regex Tags();
}
