using System.Collections;
using Game.Ui;

namespace Game.Title;

/// <summary>The opening of the title: a fade from black, then the music, the logo, and a greeting.</summary>
public sealed partial class SM_Title
{
    private const string MusicName = "title";
    private const float RegisteredMusicVolume = 0.2f;
    private const float MusicVolume = 0.1f;
    private const float SecondsBeforeMusic = 2f;
    private const float SecondsBeforeLogo = 0.2f;
    private const float LogoSeconds = 0.5f;

    private static readonly string[] Callers = ["atori", "kiriko", "manager", "osoto", "ruri", "menou", "neko"];

    /// <summary>Fades the scene in or out.</summary>
    private void fadeInOut(bool fadeIn, float seconds)
    {
        spFadeObj.Alpha = fadeIn ? 1f : 0f;
        spFadeObj.Node.Active = true;
        spFadeObj.FadeTo(fadeIn ? 0f : 1f, seconds, Ease.Linear).OnDone(() => spFadeObj.Node.Active = !fadeIn);
    }

    private IEnumerator PlayBGM_TitleLogo()
    {
        yield return Waits.Seconds(SecondsBeforeMusic);
        AudioManager.AudioManagerInstance?.PlayBGM(MusicName, MusicVolume);
        yield return Waits.Seconds(SecondsBeforeLogo);
        fadeInLogo(LogoSeconds);
        Play_TitleCall();
    }

    private void fadeInLogo(float seconds)
    {
        imgLogo.Color = Color.White.WithAlpha(0f);
        imgLogo.Node.Active = true;
        imgLogo.FadeTo(1f, seconds).OnDone(() => buttonAssetBundle.Node.Active = true);
    }

    private static void Play_TitleCall() =>
        AudioManager.AudioManagerInstance?.PlayVoice($"promo_title_{Callers[World.Current.Chance.Next(Callers.Length)]}", onlyOneVoice: true, autoSetData: true);
}
