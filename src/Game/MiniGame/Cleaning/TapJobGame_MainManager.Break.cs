using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainManager
{
    private const string VoiceBundle = "voice_minigame";

    /// <summary>Her voices in this outfit.</summary>
    private string[] _voices = [];

    /// <summary>The voice that is playing; empty for none.</summary>
    private string _voicePath = "";

    private Routine? _endOfBreak;
    private CleaningTalk? _talk;

    public void UpdateSkinTalk() => _voices =
        TextLoader.Load<ClosetCSVData>("minigame", "TapJobGame_SkinData").Find(row => row.ID == SelectSkinID)?.Voice.Split('@') ?? [];

    /// <summary>Lets her sit down and say something, and get up after it.</summary>
    public void PlayBreakAnimation()
    {
        UILock(true);
        SpineCharacter_Manual.isBreakAnimation = true;
        if (SelectSkinID == "skin_26")
        {
            SpineCharacter_Manual.PlayFront_Break_SE("skin_26_break", () => UILock(false));
            return;
        }
        string[] voices = Array.FindAll(_voices, voice => CleaningTalk.LineOf(voice) is not null);
        if (voices.Length == 0)
        {
            StopBreakAnimation();
            return;
        }
        string voice = voices[World.Current.Chance.Next(voices.Length)];
        _voicePath = $"{VoiceBundle}/{voice}";
        AudioExtentions.Play(VoiceBundle, _voicePath, sound =>
        {
            if (sound is null)
            {
                StopBreakAnimation();
                return;
            }
            SpineCharacter_Manual.PlayFront_Break(sound);
            if (CleaningTalk.LineOf(voice) is { Length: > 0 } line)
            {
                _talk = Template.Of("cleaning/Talk").Create(TapGameUIObj).Get<CleaningTalk>()!;
                _talk.Say(line, SpineCharacter_Manual.HeadTop);
            }
            _endOfBreak = Run(EndBreakAfter(sound.ClipLength));
        });
    }

    public void StopBreakAnimation()
    {
        if (_talk.Exists())
            _talk.End();
        _talk = null;
        SpineCharacter_Manual.PlayReverse_Break(() =>
        {
            if (GC_Tutorial is not { isTutorial: true })
                UILock(false);
        });
    }

    /// <summary>Interrupts her, because there is dirt.</summary>
    public void ForcedStopBreakAnimation()
    {
        StopVoice();
        _endOfBreak?.Stop();
        StopBreakAnimation();
    }

    private void StopVoice()
    {
        AudioExtentions.Stop(_voicePath, 0f);
        _voicePath = "";
    }

    private IEnumerator EndBreakAfter(float seconds)
    {
        yield return Waits.Seconds(seconds);
        StopBreakAnimation();
    }
}
