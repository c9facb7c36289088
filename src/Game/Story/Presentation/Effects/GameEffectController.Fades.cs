using System.Collections;

namespace Game.Story;

/// <summary>Fades to black and back: between rows, and of the whole screen.</summary>
public sealed partial class GameEffectController
{
    private const string UsualFade = "b1.0";
    private const float Rest = 1f;

    /// <summary>The share of their fade after which the masks cover the whole screen.</summary>
    private const float Covered = 0.5f;

    /// <summary>Plays the transition to the next row. Place, picture and people change while the screen is dark.</summary>
    public IEnumerator ctrFadeFunction(string transition, string nextBackground, string moveSound, Action? load)
    {
        bFastLock = true;
        try
        {
            if (nextBackground != "" && transition == "")
                transition = UsualFade;
            if (moveSound != "")
                SceneManager.SoundController.Play_SE(moveSound);
            Ui.AudioManager.AudioManagerInstance?.StopVoice(0f);
            yield return scMoveAndTalk(transition, load);
        }
        finally
        {
            bFastLock = false;
        }
        yield return null;
    }

    public IEnumerator scMoveAndTalk(string value, Action? load)
    {
        if (value == "" || value.Contains(Sleep, StringComparison.Ordinal))
            yield break;
        Destroy_goEffect();
        RowFade fade = RowFade.Read(value);
        if (fade.Command != "")
            setEffectCommand(fade.Command);
        if (fade.MoveSound != "")
            SceneManager.SoundController.Play_SE(fade.MoveSound);
        bool isDark = fade.Colour is not null || bNemuruEffect;
        if (IsPassingOver)
        {
            if (!isDark)
                yield break;
            ChangeInTheDark(fade, load);
            InitFade();
            yield break;
        }
        if (isDark)
            Layers.fmAll.FadeWrapColor(fade.In, fade.Out, 0f, ColourOf(fade.Colour ?? ""), () => ChangeInTheDark(fade, load), InitFade,
                Ease.OutCubic, Ease.OutCubic, Covered);
        yield return Waits.Seconds(fade.In + fade.Out + Rest);
        yield return null;
    }

    public void FadeScene(float outSeconds, float inSeconds, Action? atDark, Action? atEnd) =>
        Layers.fmAll.FadeWrapBlack(outSeconds, inSeconds, 0f, atDark, atEnd);

    public void FadeUI_ToBlack(float seconds, Action? completion = null) => Layers.fmAll.FadeOutBlack(seconds, completion);

    public void FadeUI_OutBlack(float seconds, Action? completion = null) => Layers.fmAll.FadeInBlack(seconds, completion);

    /// <summary>Resets all fade layers.</summary>
    public void InitFade()
    {
        bNemuruEffect = false;
        resetFadeOnly();
        foreach (Ui.FadeMng layer in AllLayers)
        {
            layer.Node.Rotation = 0f;
            layer.UpdateFadeMaterial(0, Color.Black);
        }
    }

    private void ChangeInTheDark(RowFade fade, Action? load)
    {
        ApplyCommands();
        load?.Invoke();
        if (!bNemuruEffect)
            resetFadeOnly();
        SceneManager.MainController.chkNextStill();
        if (fade.IsTurned)
            Layers.fmAll.Node.Rotation += 180f;
        SceneManager.CharacterStandingController.destroyAllChara();
        SceneManager.MainController.chkNextPeople();
        SceneManager.MainController._TalkUI.ClearBox();
    }
}
