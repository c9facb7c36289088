using System.Collections;
using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Effects on the whole picture. Rows name them: "qf*rf" is a quake with a flash, and a red flash.</summary>
public sealed partial class GameEffectController : ExtendedBehaviour<SM_StoryGame>
{
    private const string Sleep = "nemuru";
    private const string Wake = "okiru";
    private const string Again = "-loop";
    private const float UsualSleep = 2f;
    private const float Endless = 9999f;
    private const float QuakeStrength = 10f;
    private const float QuakeSeconds = 0.5f;
    private static readonly string[] Timed = [Sleep, Wake];
    private static readonly string[] TimedAndColoured = ["fadein", "fadeout"];
    private static readonly string[] Coloured = ["flame", "back"];

    private readonly Node?[] _shown = new Node?[3];
    private string _time = "";
    private string _sleepTime = "";
    private string _colour = "";
    private bool _isFlameOne;
    private Node? _overPeople;
    private Node? _cover;                           // the colour of "fadeout" over the picture
    private Tween? _quake;
    private Vector2? _quakeRest;

    /// <summary>While true, holding the dialogue box does not fast-forward.</summary>
    public bool bFastLock;

    public bool isTutorialCheck;

    /// <summary>The player's eyes are closed: the screen stays black.</summary>
    public bool bNemuruEffect { get; private set; }

    private bool IsPassingOver => SceneManager.MainController.IsPassingOver;

    private Node? goEffect => _shown[0];

    private SceneObjects Layers => SceneManager.SceneObjects;

    private FadeMng[] AllLayers => [Layers.fmUnder, Layers.fmFront, Layers.fmAll];

    /// <summary>Plays an effect when its row begins. The completion is called only by changes of mode and by results of an interrogation.</summary>
    public void setDispEffect(string effect, Action? completion = null, int slot = 0)
    {
        if (effect.Contains(Several, StringComparison.Ordinal))
        {
            string[] parts = effect.Split(Several);
            for (int i = 0; i < parts.Length; i++)
                setDispEffect(parts[i], null, i);
            return;
        }
        string name = TakeParameters(effect);
        var request = new Request(slot, completion, GoesOn: effect.EndsWith(Again, StringComparison.Ordinal));
        if (Moments.TryGetValue(name, out Action<GameEffectController, Request>? show))
        {
            if (!IsPassingOver)
                show(this, request);
        }
        else if (Beginnings.TryGetValue(name, out Action<GameEffectController, Request>? begin))
            begin(this, request);
        else
            SceneManager.VibrationController.PlayVibra(name, request.GoesOn);
    }

    /// <summary>Plays the effects that come when a row is over.</summary>
    public IEnumerator setDispEffectEnd(string effect)
    {
        if (Endings.TryGetValue(TakeParameters(effect), out Action<GameEffectController>? end))
            end(this);
        yield return null;
    }

    /// <summary>Ends all effects that last, before the next stage begins.</summary>
    public void resetEffectAll()
    {
        if (_commands.GetValueOrDefault("gauss") == "gauss_start")
            GaussView_1(false);
        if (_commands.GetValueOrDefault("kaisou", "").Contains("kaisou_start", StringComparison.Ordinal))
            KaisouView_1(false);
        if (_quake is { IsOver: false })
            stopQuake();
        SceneManager.VibrationController.StopVibra();
        ClearLayers();
        if (_cover is not { } overlay || !overlay.Exists())
            return;
        _cover = null;
        overlay.FadeTo(0f, 0.25f).OnDone(overlay.Destroy);
    }

    public void resetFadeOnly()
    {
        if (_cover.Exists())
            _cover.Destroy();
        _cover = null;
    }

    public void startEffect(string name, int slot) =>
        Place(name, slot == 2 ? SceneManager.SceneObject.Panel_UIEffect : SceneManager.SceneObject.Panel_UI, slot);

    public void startEffectFront(string name, int slot) => Place(name, SceneManager.SceneObject.Panel_UIEffect, slot);

    public void startEffect2(string name) => startEffect(name, 1);

    public void startAnimation_Panel_Effect(string path)
    {
        Destroy_goEffect();
        _shown[0] = AssetBundleLoader.Load<Template>(GlobalResourcesSetting.GA_Assetbundle, path)?.Create(SceneManager.SceneObject.Panel_UIEffect);
    }

    public void Destroy_goEffect()
    {
        for (int i = 0; i < _shown.Length; i++)
        {
            if (_shown[i].Exists())
                _shown[i]!.Destroy();
            _shown[i] = null;
        }
    }

    /// <summary>Shakes the story's picture. A new quake starts from its position of rest, not from where the last one has left it.</summary>
    public void startQuake(float seconds, float strength)
    {
        Node shaken = SceneManager.SceneObject.Panel_Parent!;
        _quake?.Kill();
        if (IsPassingOver && seconds < Endless)
            return;
        Vector2 rest = _quakeRest ??= shaken.AnchoredPosition;
        _quake = shaken.ShakePosition(new Vector2(strength), seconds).OnKill(() => shaken.AnchoredPosition = rest);
    }

    /// <summary>Replaces an endless quake by one of a second, which dies down.</summary>
    public void stopQuake() => startQuake(1f, QuakeStrength);

    private static Color ColourOf(string letter) => letter switch
    {
        "w" => Color.White,
        "r" => new Color(1f, 0f, 0f),
        _ => Color.Black,
    };

    private static bool Begins(string effect, string[] names) => Array.Exists(names, name => effect.StartsWith(name, StringComparison.Ordinal));

    /// <summary>Returns the effect's name, or an empty one if a colour is missing. Time and colour are remembered for effects that name none.</summary>
    private string TakeParameters(string effect)
    {
        string[] parts = effect.Split('-');
        if (parts.Length < 2)
            return effect;
        if (Begins(effect, Timed))
            _time = _sleepTime = parts[1];
        else if (Begins(effect, TimedAndColoured) && parts.Length < 3)
            return "";
        else if (Begins(effect, TimedAndColoured))
            (_time, _colour) = (parts[1], parts[2]);
        else if (Begins(effect, Coloured))
            _colour = parts[1];
        else if (!effect.EndsWith(Again, StringComparison.Ordinal))
            return effect;
        return parts[0];
    }

    private Color TakeColour()
    {
        Color colour = ColourOf(_colour);
        _colour = "";
        return colour;
    }

    /// <summary>The usual time for an empty text; null for one that is no number: then the effect is ignored.</summary>
    private static float? SecondsOf(string text) =>
        text == "" ? UsualSleep : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds) ? seconds : null;

    private void ClearLayers()
    {
        foreach (FadeMng layer in AllLayers)
        {
            layer.SetAlpha(0f);
            layer.UpdateFadeMaterial(0, Color.Black);
        }
    }

    /// <summary>While rows are skipped it takes no time.</summary>
    private void Fade(FadeMng layer, float seconds, float from, float to, Action? end = null)
    {
        if (!IsPassingOver)
        {
            layer.FadeCustom(seconds, from, to, end);
            return;
        }
        layer.SetAlpha(to);
        end?.Invoke();
    }

    private void QuakeWith(string flash, int slot)
    {
        startQuake(QuakeSeconds, QuakeStrength);
        startEffectFront(flash, slot);
    }

    private void FallAsleep()
    {
        if (SecondsOf(_sleepTime) is not { } seconds)
            return;
        bNemuruEffect = true;
        Layers.fmFront.UpdateFadeMaterial(1, Color.Black);
        Fade(Layers.fmFront, seconds, 0f, 1f);
    }

    private void WakeUp(bool takesMask = false)
    {
        if (SecondsOf(_time) is not { } seconds)
            return;
        if (takesMask)
            Layers.fmFront.UpdateFadeMaterial(1, Color.Black);
        Fade(Layers.fmFront, seconds, 1f, 0f, () => Layers.fmFront.UpdateFadeMaterial(0, Color.Black));
    }

    private void Flame()
    {
        Layers.fmFront.UpdateFadeMaterial(1, TakeColour());
        Fade(Layers.fmFront, 0.5f, 0f, 0.5f);
    }

    private void EndFlame(float from, float to)
    {
        FadeMng front = Layers.fmFront;
        Fade(front, 0.5f, from, to, () => front.UpdateFadeMaterial(0, Color.Black));
    }

    private void CoverBackground()
    {
        Layers.fmUnder.UpdateFadeMaterial(0, TakeColour());
        Fade(Layers.fmUnder, 0.4f, 0f, 1f);
    }

    /// <summary>Fades a colour in over the picture. If there is one already, that fades out instead.</summary>
    private void startEffectFadeIn(string time, string colour)
    {
        if (!float.TryParse(time, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds))
            return;
        if (_cover is { } shown && shown.Exists())
        {
            _cover = null;
            Tween.KillAllOf(shown);                     // it may still be fading in
            shown.FadeTo(0f, seconds).OnDone(shown.Destroy);
            return;
        }
        _cover = Template.Of("Effect/FadeOnly").Create(Layers.goPanel_Still);
        _cover.GetBelow<Image>()!.Color = ColourOf(colour);
        _cover.Fade(0f, 1f, seconds);
    }

    /// <summary>Creates an effect behind everything else of its panel. The first slot removes the others.</summary>
    private void Place(string name, Node? panel, int slot)
    {
        if (slot is not (1 or 2))
        {
            Destroy_goEffect();
            slot = 0;
        }
        _shown[slot] = Make(name, panel);
        _shown[slot]?.Index = 0;
    }

    private static Node? Make(string name, Node? panel) =>
        Assets.Exists($"Effect/{name}{Template.Extension}") ? Template.Of($"Effect/{name}").Create(panel) : null;

    /// <summary>Removes the picture in front of the people, even if it appears a moment later.</summary>
    private IEnumerator EndEffectMain()
    {
        using var taps = Taps.Block();
        Drop();
        yield return Waits.Seconds(0.3f);
        Drop();

        void Drop()
        {
            if (_overPeople.Exists())
                _overPeople.Destroy();
            _overPeople = null;
        }
    }

    private IEnumerator AttackThrice()
    {
        startEffect("attack", 0);
        yield return Waits.Seconds(0.35f);
        startEffect("attack", 0);
        if (goEffect is { } second)
            second.Scale *= new Vector2(1f, -1f);
        yield return Waits.Seconds(0.35f);
        startEffect("punch", 0);
    }
}
