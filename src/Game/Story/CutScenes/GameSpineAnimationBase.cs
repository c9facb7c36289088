using System.Collections;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// A cut-scene that fills the screen and runs by itself. It ends once: by itself, or because the player skips it by holding a finger on it. Then the story goes
/// on with the block that it names, or its caller goes on.
/// </summary>
public abstract partial class GameSpineAnimationBase : ExtendedBehaviour<SceneBaseManager>
{
    private const float SkipAfter = 0.5f;
    private const float TapsAfter = 1f;

    /// <summary>How long after a clip the next one may start.</summary>
    private const float MostRest = 5f;

    /// <summary>What follows at the end of a stage.</summary>
    public Action? EndAnimationAction;

    private SM_StoryGame? _story;
    private Routine? _hush;
    private bool _isEnding;

    /// <summary>What follows outside the story.</summary>
    public Action? AcEndAnimation { get; set; }

    /// <summary>Null outside the story.</summary>
    public SM_StoryGame? _SceneManager => _story = _story.Exists() ? _story : SceneManager as SM_StoryGame;

    protected bool HasEnded { get; private set; }

    private bool IsHeldUp => _SceneManager?.Turn.IsHeldUp ?? Taps.Enabled && GC_PopupController.isHavePopupShowing;

    protected static bool IsInStory => SceneLoadManager.GetActiveSceneName() == SceneName.StoryGame;

    /// <summary>Lets the player skip it. A scene that must be seen does nothing here.</summary>
    public virtual void SetupParent() => Run(_SetupParent());

    protected override void OnEnabled() => SetupParent();

    /// <summary>Behind a window it pauses, with its sounds, so that nobody misses a line.</summary>
    protected override void OnLateUpdate(float delta)
    {
        if (Node.StandsStill == IsHeldUp)
            return;
        Node.StandsStill = IsHeldUp;
        _hush?.Stop();
        _hush = null;
        if (!IsHeldUp)
            return;
        _hush = AudioExtentions.Hush(this);
        Taps.LetGo();                                   // a finger that is still down would skip it
    }

    /// <summary>Ends the scene, once: the player may skip it at the very moment at which it ends by itself.</summary>
    protected void Finish()
    {
        if (HasEnded)
            return;
        _isEnding = HasEnded = true;
        DestroyDoubleTapDetector();
        EndAnimation();
    }

    /// <summary>Ends the scene after a while, in which the last picture stays.</summary>
    protected void FinishAfter(float seconds)
    {
        _isEnding = true;
        SetPlaceShown(true);                            // its pictures are there again when they are needed
        Wait(seconds, Finish);
    }

    /// <summary>Ends the scene if it never ends by itself, as when a clip misspells its last cue.</summary>
    protected void EndWhenNothingFollows(Puppet[] puppets) => Run(WatchOver(puppets));

    /// <summary>Where the clips of these puppets are written, for messages.</summary>
    protected static string FilesOf(Puppet[] puppets) => string.Join(", ", puppets.Select(puppet => $"skeletons/{puppet.Skeleton}.xml(1)").Distinct());

    /// <summary>Undoes what the scene has changed, and goes on. Called by <see cref="Finish"/>, once.</summary>
    protected abstract void EndAnimation();

    /// <summary>If a block has shown the scene, the story goes on with this one. Otherwise its caller goes on.</summary>
    protected void LeadOn(string tag)
    {
        if (IsInStory)
            ShowTalk(tag);
        else
            AcEndAnimation?.Invoke();
    }

    /// <summary>Removes the scene, and lets its caller go on.</summary>
    protected void HandBack()
    {
        (IsInStory ? EndAnimationAction : AcEndAnimation)?.Invoke();
        Node.Destroy();
    }

    /// <summary>The story goes on with this block, and the scene is gone.</summary>
    protected void ShowTalk(string tag)
    {
        DestroyDoubleTapDetector();
        if (_SceneManager is not { } story)
            return;
        Node.Destroy();
        story.SceneObjects.goPanel_Still.Scale = new Vector2(story.fMainScale);
        story.SaveController.SetFlag(StoryFlag.Begun, StoryFlag.Yes);       // the stage may have begun with this scene
        story.MainController.ShowTalk(tag);
        story.TapEnable(TapsAfter);
    }

    /// <summary>The place behind a film is invisible, so its pictures may be dropped.</summary>
    protected void SetPlaceShown(bool isShown) => _SceneManager?.SceneObjects.goPanel_Background.GetOrAdd<Group>().Alpha = isShown ? 1f : 0f;

    protected void DestroyDoubleTapDetector()
    {
        Node.Parent?.Get<DoubleTapDetector>()?.Destroy();
        Node.Parent?.Get<InvisibleGraphic>()?.Destroy();
    }

    private IEnumerator WatchOver(Puppet[] puppets)
    {
        for (float rest = 0f; rest < MostRest; rest = IsLastClipOver(puppets) ? rest + Clock.Delta : 0f)
        {
            yield return null;
            if (_isEnding)
                yield break;
        }
        Log.Content(FilesOf(puppets), $"the last clip is over, and nothing has ended {GetType().Name}");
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
            TapDisable();
            Finish();
        };
    }
}
