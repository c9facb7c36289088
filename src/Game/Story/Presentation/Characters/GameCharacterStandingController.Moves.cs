using System.Collections;
using System.Numerics;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>Entrances and exits. Meanwhile the dialogue box ignores taps.</summary>
public sealed partial class GameCharacterStandingController
{
    private const float HopSeconds = 0.1f;
    private const float HopHeight = 30f;
    private const float ShiverSeconds = 0.5f;
    private const float StepInSeconds = 0.5f;
    private const float StepOutSeconds = 0.5f;
    private const float ShortestExit = 1f;
    private const float PaperSeconds = 0.45f;
    private const float SlideWay = 260f;
    private const float SwingDegrees = 14f;
    private const float EdgeOn = 0.15f;

    /// <summary>From this distance from the middle on, people slide in instead of swinging in.</summary>
    private const float Edge = 400f;

    private readonly Dictionary<Node, Tween> _movingOver = [];

    /// <summary>Somebody is entering.</summary>
    public bool bMoving { get; private set; }

    /// <summary>Somebody is leaving.</summary>
    public bool bCharaFadeInOut { get; private set; }

    /// <summary>Duration of the current entrance; 0 if there is none.</summary>
    public float fMoveDuration { get; private set; }

    /// <summary>Plays the exits of this row and waits for their end. The next row removes these people.</summary>
    public IEnumerator ctrAfterMoveCharaEffect()
    {
        float fade = 0f;
        float slide = 0f;
        bool doesSomebodyLeave = false;
        foreach (Standing standing in _row)
        {
            CharaEffect effect = CharaEffect.Parse(standing.Effect);
            if (!effect.IsExit || SceneManager.MainController.IsPassingOver)
                continue;
            doesSomebodyLeave = true;
            if (Find(standing.Number) is not { } person)
                continue;
            fade = MathF.Max(fade, effect.FadeSeconds ?? 0f);
            if (effect.Sound != "")
                SceneManager.SoundController.Play_SE(effect.Sound);
            if (effect.Name == "fadeout")
                Fader(person).changeAlphaFadeReverse(effect.FadeSeconds ?? StepOutSeconds);
            if (effect.Way == 0f)
                continue;
            slide = MathF.Max(slide, effect.Seconds);
            startMoveCharaFuncC(person, effect);
        }
        if (!doesSomebodyLeave)
            yield break;
        yield return Waits.Seconds(MathF.Max(fade > 0f ? fade : ShortestExit, slide));
    }

    /// <summary>Plays an entrance or a movement. Returns false if the caller still has to put the person in his place.</summary>
    private bool setCharaEffect(Node person, CharaEffect effect, Vector2 place)
    {
        if (effect.IsExit)
            return false;
        Settle(person);
        if (effect.Sound != "")
            SceneManager.SoundController.Play_SE(effect.Sound);
        switch (effect.Name)
        {
            case "pyon":
                person.AnchoredPosition = place;
                _ = new Sequence(person).Append(person.MoveYTo(place.Y + HopHeight, HopSeconds, Ease.InOutQuad))
                    .Append(person.MoveYTo(place.Y, HopSeconds, Ease.InOutQuad));
                return true;
            case "buru":
                person.AnchoredPosition = place;
                person.ShakePosition(new Vector2(5f), ShiverSeconds, vibrato: 50, fades: false);
                return true;
            case "fadein" when effect.Way == 0f:
                Put(person, place);
                return true;
            case "fadein":
                Fader(person).changeAlphaFade(StepInSeconds);
                startMoveChara(person, effect, place);
                return true;
            case "in":
                startMoveChara(person, effect, place);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// The entrance of people for whom the script has none: at the edge they slide in, beside the middle they swing in, and in the middle they turn round.
    /// </summary>
    private static void ComeLikePaper(Node puppet, float placeX)
    {
        float side = MathF.Sign(placeX);
        Vector2 rest = puppet.AnchoredPosition;
        if (side == 0f)
        {
            float width = puppet.Scale.X;
            puppet.Scale = puppet.Scale with { X = width * EdgeOn };
            puppet.ScaleTo(puppet.Scale with { X = width }, PaperSeconds, Ease.OutBack);
        }
        else if (MathF.Abs(placeX) < Edge)
        {
            puppet.Rotation = -side * SwingDegrees;
            puppet.TurnTo(0f, PaperSeconds, Ease.OutBack);
        }
        else
        {
            puppet.AnchoredPosition = rest + new Vector2(side * SlideWay, 0f);
            puppet.MoveTo(rest, PaperSeconds, Ease.OutCubic);
        }
    }

    /// <summary>Moves a person who makes room for others, or back when they have left. The story does not wait for it.</summary>
    private void MoveOver(Node person, Vector2 place)
    {
        person.BringToFront();
        _movingOver.GetValueOrDefault(person)?.Kill();
        if (person.AnchoredPosition != place)
            _movingOver.Add(person, person.MoveTo(place, PaperSeconds, Ease.OutCubic).OnKill(() => _movingOver.Remove(person)));
    }

    /// <summary>Ends such a movement at once, before the person goes elsewhere.</summary>
    private void Settle(Node person) => _movingOver.GetValueOrDefault(person)?.Complete();

    private void startMoveChara(Node person, CharaEffect effect, Vector2 place)
    {
        bMoving = true;
        fMoveDuration = effect.Seconds;
        SceneManager.SoundController.bMoveAfterVoice |= Index_Voice.Contains(StandingRules.TagOf(person.Name), StringComparison.Ordinal);
        person.AnchoredPosition = place with { X = place.X + effect.Way };
        person.MoveTo(place, effect.Seconds, Ease.InOutCubic).OnKill(() =>
        {
            bMoving = false;
            fMoveDuration = 0f;
        });
    }

    private void startMoveCharaFuncC(Node person, CharaEffect effect)
    {
        bCharaFadeInOut = true;
        Settle(person);
        person.MoveXTo(person.AnchoredPosition.X + effect.Way, effect.Seconds, Ease.InOutCubic).OnKill(() => bCharaFadeInOut = false);
    }
}
