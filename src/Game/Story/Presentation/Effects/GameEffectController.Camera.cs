using Game.Ui;

namespace Game.Story;

/// <summary>Other effects on the whole picture. Some are requested by a fade and start while it is dark.</summary>
public sealed partial class GameEffectController
{
    private const CamEfMng.enumTgLay Picture = CamEfMng.enumTgLay.Main;

    private readonly Dictionary<string, string> _commands = new(StringComparer.Ordinal);

    /// <summary>In the order in which they are applied.</summary>
    private (string Word, Action<bool> Apply)[] Views => [("kaisou", KaisouView_1), ("quake", JisinView_1), ("gauss", GaussView_1), ("bloom", BloomView_1)];

    private static CamEfMng? Camera => CamEfMng.instance;

    public void GaussView_1(bool isOn)
    {
        if (isOn)
            Camera?.BlurOn_Mobile(Picture, !IsPassingOver, 0.5f, 1.5f, 1f);
        else
            Camera?.BlurOff_Mobile(Picture, !IsPassingOver, 1.5f, 0.5f, 1f);
        _commands["gauss"] = isOn ? "gauss_start" : "";
    }

    public void BloomView_1(bool isOn)
    {
        if (isOn)
            Camera?.BloomOn(Picture, !IsPassingOver, 0f, 10f, 0.194f, 1f);
        else
            Camera?.BloomOff(Picture, !IsPassingOver, 10f, 1f, 1f);
        _commands["bloom"] = isOn ? "bloom_start" : "";
    }

    /// <summary>The colours of a memory.</summary>
    public void KaisouView_1(bool isOn) => Camera?.ColorAdjust(Picture, isOn);

    public void JisinView_1(bool isOn)
    {
        if (isOn)
            startQuake(Endless, QuakeStrength);
        else
            stopQuake();
    }

    /// <summary>Keeps a command until the screen is dark the next time.</summary>
    public void setEffectCommand(string command)
    {
        if (Array.Find(Views, view => command.Contains(view.Word, StringComparison.Ordinal)).Word is { } word)
            _commands[word] = command;
    }

    private void ApplyCommands()
    {
        foreach ((string word, Action<bool> apply) in Views)
        {
            if (!_commands.TryGetValue(word, out string? command) || command == "")
                continue;
            apply(command.Contains($"{word}_start", StringComparison.Ordinal));
            _commands[word] = "";
        }
    }

    /// <summary>Switches between looking around and an interrogation, with an animation that says so.</summary>
    private void ChangeMode(bool isInterrogation, Action? completion)
    {
        GameMainController story = SceneManager.MainController;
        IDisposable taps = Taps.Block(this);
        story._TalkUI.setTalkUiWithFade(false);
        story.bFastStepLock = true;
        SceneManager.CharacterStandingController.destroyAllChara(fades: true);
        Tween.Call(Node, 0.3f, () =>
        {
            if (isInterrogation)
            {
                story._ZinmonUI.Active = true;
                story.ChangeUIMode(GameMainController.GameUIMode.ZinmonUI);
            }
            PlayAnimation("GameAnimation/modechange/UIspine_modechange_Anim", isInterrogation ? 2 : 1, End);
        }).Unscaled();

        void End()
        {
            if (!isInterrogation)
                story.ChangeUIMode(GameMainController.GameUIMode.SearchUI);
            if (AudioManager.AudioManagerInstance is { PlayBGMNameEffectAfter: not "" } sound)
            {
                AudioExtentions.Play($"bgm/{sound.PlayBGMNameEffectAfter}");
                sound.PlayBGMNameEffectAfter = "";
            }
            completion?.Invoke();
            story.bFastStepLock = false;
            Tween.Call(Node, 0.5f, taps.Dispose);
        }
    }

    private void ShowResult(string name, Action? completion)
    {
        if (IsPassingOver)
        {
            SceneManager.MainController.SetHealthClear();
            return;
        }
        bFastLock = true;
        Tween.Call(Node, 0.3f, () =>
        {
            if (name == "clear")
                SceneManager.MainController.SetHealthClear();
            PlayAnimation("GameAnimation/interrogate/Popup_interrogate_Anim", name switch { "miss" => 3, "clear" => 2, _ => 1 }, () =>
            {
                completion?.Invoke();
                bFastLock = false;
            });
        }).Unscaled();
    }

    /// <summary>An animation that cannot be shown counts as finished, so that the story goes on.</summary>
    private void PlayAnimation(string path, int mode, Action end)
    {
        startAnimation_Panel_Effect(path);
        if (goEffect?.Get<ModeAnimation>() is not { } animation)
        {
            end();
            return;
        }
        animation.OnCompleted = () =>
        {
            if (this.Exists())                          // otherwise the scene is closing, and nothing may follow
                end();
        };
        animation.startModeChange(mode);
    }
}
