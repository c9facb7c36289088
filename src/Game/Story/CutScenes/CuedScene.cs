using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// A cut-scene whose puppet plays one clip after another. The events of the clips are cues: <see cref="Cues"/> says what each of them triggers, such as the
/// next clip, a line or music. Sounds that belong to a movement are in the clip itself.
/// </summary>
public abstract class CuedScene : GameSpineAnimationBase, IChecked
{
    private const string LinesTag = "stilltext";
    private const float LineFadeSeconds = 0.25f;
    private const float Edge = 3f;
    private const float EdgeWithoutBase = 6f;

    // Set by the template
    public Puppet skanime = null!;
    public Image spFadeObj = null!;

    private Dictionary<string, Action> _cues = [];
    private Dictionary<string, string> _lines = [];
    private Node? _lineBox;
    private Tween? _fade;

    /// <summary>The strips above and below the picture.</summary>
    protected Node? ScreenBox { get; private set; }

    /// <summary>The sheet with its lines; empty if it has none.</summary>
    protected virtual string LinesSheet => "";

    /// <summary>
    /// What the events of its clips trigger. An event with the name of a line shows that line; any other only plays the sound that the clip gives it.
    /// </summary>
    protected abstract Dictionary<string, Action> Cues { get; }

    /// <summary>All puppets that play clips; one after another if there are several.</summary>
    protected virtual Puppet[] Puppets => [skanime];

    /// <summary>Whether lines that are shown by the name of their event have a dark strip behind them.</summary>
    protected virtual bool LinesHaveBase => true;

    /// <summary>Called when everything is loaded. The screen is black then.</summary>
    public abstract void startAnimation();

    public void ReportMistakes()
    {
        Puppet[] puppets = Puppets;
        HashSet<string> events =
            [.. puppets.SelectMany(puppet => Skeleton.Of(puppet.Skeleton)?.Clips ?? []).SelectMany(clip => clip.Events).Select(cue => cue.Name)];
        foreach (string cue in Cues.Keys.Where(cue => !events.Contains(cue)))
            Log.Content(FilesOf(puppets), $"no clip has the event \"{cue}\", which {GetType().Name} waits for");
    }

    protected override void OnStart()
    {
        ReportMistakes();
        Puppet[] puppets = Puppets;
        _cues = Cues;
        ScreenBox = PutInFront("Still_ScreenBox");
        _lineBox = PutInFront("Still_Text");
        _lineBox.Active = false;
        spFadeObj.Color = Color.Black;
        foreach (Puppet puppet in puppets)
        {
            puppet.EventFired += (_, fired) => Follow(fired);
            puppet.Node.Active = false;                 // until it is shown: otherwise it would load all its pictures at once
        }
        SetMenuShown(false);
        SetPlaceShown(false);
        TextLoaderCaches(() =>
        {
            _lines = TextLoader.LoadToDictionary(LinesTag, LinesSheet);
            foreach (Puppet puppet in puppets)
                puppet.Node.Active = true;
            startAnimation();
            EndWhenNothingFollows(puppets);
        }, LinesSheet == "" ? [] : [(LinesTag, LinesSheet)]);
    }

    protected override void OnDestroyed()
    {
        foreach (Node? made in (ReadOnlySpan<Node?>)[_lineBox, ScreenBox])
        {
            if (made.Exists())
                made.Destroy();
        }
        SetMenuShown(true);
        SetPlaceShown(true);
    }

    /// <summary>Plays a clip. If it is missing the scene ends, since its next cue would never come.</summary>
    protected PuppetEntry? Play(string clip) => Play(skanime, clip);

    protected PuppetEntry? Play(Puppet puppet, string clip)
    {
        PuppetEntry? entry = puppet.Play(clip, loops: false, mixSeconds: 0f);
        if (entry is null)
            Wait(0f, Finish);
        return entry;
    }

    /// <param name="color">Black if there is none.</param>
    protected void FadeIn(float seconds, Color? color = null) => Fade(color, 1f, 0f, seconds);

    protected void FadeOut(float seconds, Color? color = null) => Fade(color, 0f, 1f, seconds);

    /// <summary>Fades to black, then ends the scene, unless the player skips it before.</summary>
    protected void FadeOutAndFinish(float seconds)
    {
        FadeOut(seconds);
        FinishAfter(seconds);
    }

    /// <param name="volume">A share of the player's own volume for sounds of this kind; by default the sound is as loud as elsewhere.</param>
    protected static void PlayAudio(string path, float? volume = null) => AudioExtentions.Play(path, sound => sound?.VolumeItem = volume ?? sound.VolumeItem);

    /// <summary>Plays music with which the picture is synchronised. It does not loop.</summary>
    protected void PlayMusic(string path) => AudioExtentions.Play(path, music =>
    {
        music?.VolumeItem = 0.5f;
        music?.Loops = 1;
    });

    /// <summary>Returns an empty text if the sheet lacks the line.</summary>
    protected string LineOf(string key)
    {
        if (_lines.TryGetValue(key, out string? line))
            return line.BreakLineReplacement();
        TextLoader.ReportMissing($"{LinesTag}/{LinesSheet}", key);
        return "";
    }

    /// <summary>Shows a line at the lower edge, until the next one or until it is hidden.</summary>
    protected void ShowLine(string key, bool hasBase = true)
    {
        ShowText(key, "Set/Text (TMP)");
        _lineBox!.SetActive("Set/story_txt_base", hasBase);
        _lineBox!.Part<Text>("Set/Text (TMP)").Outline = hasBase ? Edge : EdgeWithoutBase;
    }

    /// <summary>Shows words that nobody speaks, in large letters in the middle.</summary>
    protected void ShowTitle(string key)
    {
        ShowText(key, "Set/Title");
        _lineBox!.SetActive("Set/story_txt_base", false);
    }

    protected void HideLine() => _lineBox?.Active = false;

    private void Follow(PuppetEvent fired)
    {
        GameVibrationController.PlayEvent(fired);
        if (_cues.TryGetValue(fired.Name, out Action? act))
            act();
        else if (_lines.ContainsKey(fired.Name))
            ShowLine(fired.Name, LinesHaveBase);
    }

    private void ShowText(string key, string place)
    {
        Node text = _lineBox!;
        foreach (Text words in text.GetAllBelow<Text>(includeHidden: true))
            words.Node.Active = words.Node == text.Part(place);
        text.Part<Text>(place).Value = LineOf(key);
        text.Active = true;
        text.Fade(0f, 1f, LineFadeSeconds);
    }

    private void Fade(Color? color, float from, float to, float seconds)
    {
        _fade?.Kill();
        spFadeObj.Color = (color ?? Color.Black).WithAlpha(from);
        spFadeObj.Node.Active = true;
        _fade = spFadeObj.FadeTo(to, seconds);
    }

    private Node PutInFront(string template)
    {
        Node made = Template.Of(template).Create(SceneManager.SceneObject.Panel_UIFront);
        made.Stretch();
        return made;
    }

    /// <summary>The menu cannot be used during a film, nor after the last film of a stage.</summary>
    private void SetMenuShown(bool isShown) => _SceneManager?.SceneObject.CanvasUI?.SetActive("SideMenu", isShown && !_SceneManager.IsOver);
}
