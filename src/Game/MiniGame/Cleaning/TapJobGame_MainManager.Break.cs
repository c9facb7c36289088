using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainManager
{
    private const string VoiceBundle = "voice_minigame";

    /// <summary>What she says in this outfit.</summary>
    private string[] ThisSkinVoice = [];

    /// <summary>The voice that is heard now; empty for none.</summary>
    private string PlayingVoicePath = "";

    private Routine? _endOfBreak;

    public void UpdateSkinTalk() => ThisSkinVoice =
        TextLoader.Load<ClosetCSVData>("minigame", "TapJobGame_SkinData").Find(row => row.ID == SelectSkinID)?.Voice.Split('@') ?? [];

    /// <summary>She sits down and says something, for as long as that takes.</summary>
    public void PlayBreakAnimation()
    {
        UILock(true);
        SpineCharacter_Manual.isBreakAnimation = true;
        if (SelectSkinID == "skin_26")
        {
            SpineCharacter_Manual.PlayFront_Break_SE("skin_26_break", () => UILock(false));
            return;
        }
        string voice = ThisSkinVoice.Length == 0 ? "" : ThisSkinVoice[World.Current.Chance.Next(ThisSkinVoice.Length)];
        if (voice == "")
        {
            StopBreakAnimation();
            return;
        }
        PlayingVoicePath = $"{VoiceBundle}/{voice}";
        AudioExtentions.Play(VoiceBundle, PlayingVoicePath, sound =>
        {
            if (sound is null)
            {
                StopBreakAnimation();
                return;
            }
            SpineCharacter_Manual.PlayFront_Break(sound);
            _endOfBreak = Run(EndBreakAfter(sound.ClipLength));
        });
    }

    public void StopBreakAnimation() => SpineCharacter_Manual.PlayReverse_Break(() =>
    {
        if (GC_Tutorial is not { isTutorial: true })
            UILock(false);
    });

    /// <summary>There is dirt: she gets up at once.</summary>
    public void ForcedStopBreakAnimation()
    {
        AudioExtentions.Stop(PlayingVoicePath, 0f);
        PlayingVoicePath = "";
        _endOfBreak?.Stop();
        StopBreakAnimation();
    }

    private System.Collections.IEnumerator EndBreakAfter(float seconds)
    {
        yield return Waits.Seconds(seconds);
        StopBreakAnimation();
    }
}
