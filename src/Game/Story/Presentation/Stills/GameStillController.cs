using System.Collections;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>Pictures over the stage: inserted, layered and animated ones. At the end of the stage those that were shown are unlocked in the gallery.</summary>
public sealed class GameStillController : ExtendedBehaviour<SM_StoryGame>
{
    private const float FadeSeconds = 0.5f;
    private const float SecondsToComeBack = 0.6f;
    private const float WidestInFrame = 1200f;
    private const float FramedHeight = 95.95f;

    // Set by the scene file
    public Node StillPanel = null!;
    public Node InsertPanel = null!;
    public Node BlackPanel = null!;

    private readonly List<Node> _fadingOut = [];
    private readonly List<string> _toUnlock = [];
    private Node? _still;

    /// <summary>Shows a still made of layers ("still_1-still_1_hand"); an empty name removes all.</summary>
    public void InitStill(string name)
    {
        if (SceneManager.MainController.IsPassingOver)
        {
            if (name != "")
                AddUnlockStill(name);
            return;
        }
        if (name == "")
        {
            ResetView();
            return;
        }
        if (_still.Exists())
        {
            if (_still.Name == name)
                return;
            Retire(_still);
        }
        bool isFull = name.StartsWith("still", StringComparison.Ordinal);
        Node still = Template.Of("StillBase").Create(isFull ? StillPanel : InsertPanel);
        still.Name = name;
        _still = still;
        bool isFramed = AddLayers(still, name);
        still.SetActive("Frame", isFramed);
        still.Part("Frame").BringToFront();
        still.Part("Text").BringToFront();
        still.SetActive("Background", isFramed);
        still.SetActive("UpDown", !isFramed);
        still.Fade(0f, 1f, FadeSeconds);
        AddUnlockStill(name);
        if (!isFramed)
        {
            if (!isFull)
                still.Add<OnTablet>(view => view.Scale = FilmScale.Enlarged);       // a picture of a place is as large as the place itself
            return;
        }
        foreach (Node framed in _fadingOut.Append(still))
            framed.AnchoredPosition = framed.AnchoredPosition with { Y = FramedHeight };
    }

    /// <summary>Fades out the still after a talk. At first it still hides the people behind it, who are leaving.</summary>
    public void FadeAway()
    {
        Node? still = _still;
        _still = null;
        ResetView();
        if (!still.Exists())
            return;
        _fadingOut.Add(still);
        still.FadeTo(0f, FadeSeconds, Ease.InQuad).OnDone(() =>
        {
            _fadingOut.Remove(still);
            still.Destroy();
        });
    }

    public void ResetView()
    {
        foreach (Node still in _fadingOut.Append(_still).OfType<Node>())
        {
            if (still.Exists())
                still.Destroy();
        }
        _fadingOut.Clear();
        _still = null;
        BlackPanel.Active = false;
    }

    /// <summary>Plays an animated still that is a cut-scene of its own, and reports its end itself.</summary>
    public Node? InitSpine(string name, Action? completion = null)
    {
        Node? still = OpenMoving(name);
        if (still?.Get<GameSpineAnimationBase>() is not { } scene)
            return PassOver(name, still, completion);
        if (completion is not null)
            scene.EndAnimationAction = completion;
        return still;
    }

    /// <summary>Plays an animated still once, then removes it. Without the name of an animation its puppet's idle animation is played.</summary>
    public Node? InitSpine(string name, string startAnimation, Action? completion = null)
    {
        if (OpenMoving(name) is not { } still)
            return PassOver(name, null, completion);
        if (still.GetBelow<Puppet>() is not { } puppet || !puppet.Has(startAnimation == "" ? puppet.Idle : startAnimation))
            return PassOver(name, still, completion);
        puppet.Completed += played =>
        {
            if (startAnimation != "" && played.Name != startAnimation)
                return;                                 // another clip has ended, such as breathing
            BlackPanel.Active = false;
            still.Destroy();
            completion?.Invoke();
        };
        SceneManager.VibrationController.Follow(puppet);
        if (startAnimation != "")
            puppet.Run(Cover(puppet.Play(startAnimation, loops: false, mixSeconds: 0f)!));
        return still;
    }

    public void AddUnlockStill(string name) => _toUnlock.Add(name);

    /// <summary>Unlocks in the gallery what the stage has shown.</summary>
    public void UnlockStill() => StageDataManager.Instance?.UnlockStills(_toUnlock);

    private void Retire(Node still)
    {
        if (still.Name.Contains("still", StringComparison.Ordinal))
            BlackPanel.Active = true;
        _fadingOut.Add(still);
        still.FadeTo(0f, FadeSeconds);
    }

    /// <summary>Returns whether the still gets a frame: that is so if one of its pictures is small.</summary>
    private static bool AddLayers(Node still, string name)
    {
        bool isFramed = false;
        foreach (string layer in name.Split(name.Contains('-') ? '-' : '@', StringSplitOptions.RemoveEmptyEntries))
        {
            string bundle = StageBundles.OfStill(layer);
            Node made = still.Part("SpriteRenderer").Copy(still);
            made.Name = layer;
            made.Active = true;
            Image picture = made.Get<Image>()!;
            if (AssetBundleLoader.Load<Sprite>(bundle, $"{bundle}/{layer}") is not { } sprite)
            {
                picture.Color = Color.Black;
                still.SetActive("Text", true);
                still.Part<Text>("Text").Value = layer;
                continue;
            }
            picture.Sprite = sprite;
            picture.FitNative();
            if (made.Size.X > WidestInFrame)
                continue;
            isFramed = true;
            made.Add<RectMask>();                           // a shadow may lie outside its drawing, but not over the frame
        }
        return isFramed;
    }

    /// <summary>Hides the place behind a film, so that its pictures can be unloaded. It is back before the film ends.</summary>
    private IEnumerator Cover(PuppetEntry film)
    {
        if (!BlackPanel.Active)
            yield break;
        Group place = SceneManager.SceneObjects.goPanel_Background.GetOrAdd<Group>();
        place.Alpha = 0f;
        try
        {
            yield return Waits.Until(() => film.Clip.Seconds - film.Time < SecondsToComeBack);
        }
        finally
        {
            place.Alpha = 1f;
        }
    }

    private Node? OpenMoving(string name)
    {
        if (!name.StartsWith("insert", StringComparison.Ordinal))
            BlackPanel.Active = true;
        SceneManager.SceneObjects.goPanel_Still.Scale = System.Numerics.Vector2.One;
        AddUnlockStill(name);
        return AssetBundleLoader.Load<Template>(name, $"still_spine/{name}/{name}")?.Create(StillPanel);
    }

    /// <summary>Treats a film that cannot be played as finished, so that callers go on.</summary>
    private Node? PassOver(string name, Node? still, Action? completion)
    {
        Log.Content($"still {name}", "it cannot be played");
        BlackPanel.Active = false;
        still?.Destroy();
        completion?.Invoke();
        return null;
    }
}
