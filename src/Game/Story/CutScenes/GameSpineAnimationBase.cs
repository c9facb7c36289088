using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// A cut-scene that fills the screen and runs by itself. It ends once: by itself, or because the player skips it by holding the mouse button on it. Then the
/// story goes on with the block that the scene names, or with its caller's callback.
/// </summary>
public abstract partial class GameSpineAnimationBase : ExtendedBehaviour<SceneBaseManager>
{
    private const float SkipAfter = 0.5f;
    private const float TapsAfter = 1f;
    private const float SoundFadeSeconds = 0.5f;

    /// <summary>The longest pause between two clips.</summary>
    private const float MostRest = 5f;

    /// <summary>Called at the end of a scene that closes a stage.</summary>
    public Action? EndAnimationAction;

    private SM_StoryGame? _story;
    private SoundHandle[] _soundsBefore = [];
    private Routine? _soundPause;
    private bool _isEnding;
    private bool _isSkipped;

    /// <summary>Called at the end of a scene outside the story.</summary>
    public Action? AcEndAnimation { get; set; }

    /// <summary>Null outside the story.</summary>
    public SM_StoryGame? _SceneManager => _story = _story.Exists() ? _story : SceneManager as SM_StoryGame;

    protected bool HasEnded { get; private set; }

    private bool IsHeldUp => _SceneManager?.Turn.IsHeldUp ?? Taps.Enabled && GC_PopupController.isHavePopupShowing;

    protected static bool IsInStory => SceneLoadManager.GetActiveSceneName() == SceneName.StoryGame;

    /// <summary>Lets the player skip the scene. Overridden by scenes that cannot be skipped.</summary>
    public virtual void SetupParent() => Run(_SetupParent());

    protected override void OnEnabled()
    {
        _soundsBefore = AudioExtentions.Playing;
        this.EndWith(() =>
        {
            if (!HasEnded)                              // the player has left the stage
                StopSounds();
        });
        SetupParent();
    }

    /// <summary>Pauses while a popup is open, with its sounds, so that the player misses nothing.</summary>
    protected override void OnLateUpdate(float delta)
    {
        if (Node.StandsStill == IsHeldUp)
            return;
        Node.StandsStill = IsHeldUp;
        _soundPause?.Stop();
        _soundPause = null;
        if (!IsHeldUp)
            return;
        _soundPause = AudioExtentions.PauseSounds(this);
        Taps.LetGo();                                   // a button that is still held would skip it
    }

    /// <summary>Ends the scene, once, even if the player skips it at the very moment when it ends by itself.</summary>
    protected void Finish()
    {
        if (HasEnded)
            return;
        _isEnding = HasEnded = true;
        DestroyDoubleTapDetector();
        EndAnimation();
    }

    /// <summary>Ends the scene after some seconds, in which the last picture stays.</summary>
    protected void FinishAfter(float seconds)
    {
        _isEnding = true;
        SetPlaceShown(true);                            // so that its pictures are loaded in time
        Wait(seconds, Finish);
    }

    /// <summary>Ends the scene if it does not end by itself, for instance because the last cue of a clip is misspelt.</summary>
    protected void EndWhenNothingFollows(Puppet[] puppets) => Run(FinishWhenStuck(puppets));

    /// <summary>The files of these puppets, for messages.</summary>
    protected static string FilesOf(Puppet[] puppets) => string.Join(", ", puppets.Select(puppet => $"skeletons/{puppet.Skeleton}.xml(1)").Distinct());

    /// <summary>Undoes what the scene has changed, and continues. Called once, by <see cref="Finish"/>.</summary>
    protected abstract void EndAnimation();

    /// <summary>Continues the story with this block. Outside the story the callback of the caller is called.</summary>
    protected void LeadOn(string tag)
    {
        if (IsInStory)
            ShowTalk(tag);
        else
            AcEndAnimation?.Invoke();
    }

    /// <summary>Removes the scene, and calls the callback of its caller.</summary>
    protected void HandBack()
    {
        (IsInStory ? EndAnimationAction : AcEndAnimation)?.Invoke();
        Node.Destroy();
    }

    /// <summary>Removes the scene, and continues the story with this block.</summary>
    protected void ShowTalk(string tag)
    {
        DestroyDoubleTapDetector();
        if (_SceneManager is not { } story)
            return;
        Node.Destroy();
        story.SceneObjects.goPanel_Still.Scale = new Vector2(story.fMainScale);
        story.SaveController.SetFlag(StoryFlag.Begun, StoryFlag.Yes);       // the scene may have been the beginning of the stage
        story.MainController.ShowTalk(tag);
        if (_isSkipped)
            story.Wait(TapsAfter, Taps.Block(story).Dispose);
    }

    /// <summary>Shows or hides the place behind a film. While it is hidden, its pictures may be unloaded.</summary>
    protected void SetPlaceShown(bool isShown) => _SceneManager?.SceneObjects.goPanel_Background.GetOrAdd<Group>().Alpha = isShown ? 1f : 0f;

    protected void DestroyDoubleTapDetector()
    {
        Node.Parent?.Get<DoubleTapDetector>()?.Destroy();
        Node.Parent?.Get<InvisibleGraphic>()?.Destroy();
    }

    private IEnumerator FinishWhenStuck(Puppet[] puppets)
    {
        for (float rest = 0f; rest < MostRest; rest = IsLastClipOver(puppets) ? rest + Clock.Delta : 0f)
        {
            yield return null;
            if (_isEnding)
                yield break;
        }
        Log.Content(FilesOf(puppets), $"the last clip has ended, but {GetType().Name} has not");
        Finish();
    }

    private static bool IsLastClipOver(Puppet[] puppets) =>
        Array.Exists(puppets, puppet => puppet.Current() is not null) && !Array.Exists(puppets, puppet => puppet.Current() is { IsComplete: false });

    private IEnumerator _SetupParent()
    {
        yield return Waits.Seconds(SkipAfter);
        if (HasEnded || Node.Parent is not { } parent)
            yield break;
        parent.GetOrAdd<InvisibleGraphic>();
        parent.GetOrAdd<DoubleTapDetector>().OnDoubleTap = () =>
        {
            _isSkipped = true;
            Taps.LetGo();                               // his finger is still down
            StopSounds();
            Finish();
        };
    }

    /// <summary>Fades out the sounds of a scene that does not play to its end.</summary>
    private void StopSounds()
    {
        _soundPause?.Stop();                            // those that are paused would go on later
        AudioExtentions.StopSince(_soundsBefore, SoundFadeSeconds);
    }
}
