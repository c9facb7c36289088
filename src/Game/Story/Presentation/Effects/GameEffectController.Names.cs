using Game.Framework;

namespace Game.Story;

/// <summary>The effects by their names in scripts and maps. docs/stages.md describes what they look like.</summary>
public sealed partial class GameEffectController
{
    private const string Several = "*";

    /// <summary>Effects that start with their row and end by themselves. They are left out when rows are skipped.</summary>
    private static readonly Dictionary<string, Action<GameEffectController, Request>> Moments = new(StringComparer.Ordinal)
    {
        ["f"] = (effects, request) => effects.startEffectFront("FlashOne", request.Slot),
        ["f2"] = (effects, request) => effects.startEffectFront("FlashOnef2", request.Slot),
        ["rf"] = (effects, request) => effects.startEffectFront("RedFlashOne", request.Slot),
        ["fadeokiru"] = (effects, request) => effects.startEffectFront("FadeOkiru", request.Slot),
        ["!"] = (effects, request) => effects.startEffect("!", request.Slot),
        ["attack"] = (effects, request) => effects.startEffect("attack", request.Slot),
        ["attack3"] = (effects, _) => effects.Run(effects.AttackThrice()),
        ["punch"] = (effects, request) =>
        {
            effects.startEffect("punch", request.Slot);
            effects.startEffect2("FlashOne");
        },
        ["q"] = (effects, _) => effects.startQuake(QuakeSeconds, QuakeStrength),
        ["qf"] = (effects, request) => effects.QuakeWith("FlashOne", request.Slot),
        ["qrf"] = (effects, request) => effects.QuakeWith("RedFlashOne", request.Slot),
        ["gauss"] = (_, _) => Camera?.BlurOnOff_Mobile(Picture, 0.5f, 1.5f, 0.5f),
        ["bloom"] = (_, _) => Camera?.BloomOnOff(Picture, 1f, 10f, 0.194f, 1f),
        ["miss"] = (effects, request) => effects.ShowResult("miss", request.Completion),
        ["tukitukeru"] = (effects, request) => effects.ShowResult("tukitukeru", request.Completion),
    };

    /// <summary>Effects that start with their row and change something that lasts, so they also happen when rows are skipped.</summary>
    private static readonly Dictionary<string, Action<GameEffectController, Request>> Beginnings = new(StringComparer.Ordinal)
    {
        ["quakenofade_start"] = (effects, _) => effects.startQuake(Endless, QuakeStrength),
        [Sleep] = (effects, _) => effects.FallAsleep(),
        ["okiru2"] = (effects, _) => effects.WakeUp(takesMask: true),
        ["flame"] = (effects, _) => effects.Flame(),
        ["flameone"] = (effects, _) =>
        {
            effects._isFlameOne = true;
            effects.Flame();
        },
        ["back"] = (effects, _) => effects.CoverBackground(),
        ["fadeout"] = (effects, _) => effects.startEffectFadeIn(effects._time, effects._colour),
        ["subliminal1"] = (effects, _) => effects.Run(effects.EndEffectMain()),
        ["subliminal2"] = (effects, _) => effects.Run(effects.EndEffectMain()),
        ["gauss_start"] = (effects, _) => effects.GaussView_1(true),
        ["gauss_end"] = (effects, _) => effects.GaussView_1(false),
        ["bloom_start"] = (effects, _) => effects.BloomView_1(true),
        ["bloom_end"] = (effects, _) => effects.BloomView_1(false),
        ["kaisounofade_start"] = (effects, _) => effects.KaisouView_1(true),
        ["tansaku"] = (effects, request) => effects.ChangeMode(isInterrogation: false, request.Completion),
        ["zinmon"] = (effects, request) => effects.ChangeMode(isInterrogation: true, request.Completion),
        ["clear"] = (effects, request) => effects.ShowResult("clear", request.Completion),
        ["offvibe"] = (effects, _) => effects.SceneManager.VibrationController.StopVibra(),
        ["vibe"] = (effects, request) =>
        {
            if (PPManager.GetBool(PPKey.bool_Option_bVAIVE_Value))
                effects.SceneManager.VibrationController.PlayVibra("vibe", request.GoesOn);
        },
    };

    /// <summary>Effects that come when their row is over.</summary>
    private static readonly Dictionary<string, Action<GameEffectController>> Endings = new(StringComparer.Ordinal)
    {
        ["reset"] = effects => effects.ClearLayers(),
        [Wake] = effects => effects.WakeUp(),
        ["backend"] = effects => effects.Fade(effects.Layers.fmUnder, 0.9f, 1f, 0f),
        ["flameend"] = effects => effects.EndFlame(from: 0.5f, to: 0f),
        ["flameone"] = effects =>
        {
            if (!effects._isFlameOne)
                return;
            effects.Layers.fmFront.UpdateFadeMaterial(0, Color.Black);
            effects.EndFlame(from: 1f, to: 0.5f);
        },
        ["fadein"] = effects => effects.startEffectFadeIn(effects._time, effects._colour),
        ["kaisounofade_end"] = effects => effects.KaisouView_1(false),
        ["quakenofade_end"] = effects => effects.stopQuake(),
    };

    /// <summary>All effects that a row can name, except those that only vibrate.</summary>
    internal static IEnumerable<string> Names => Moments.Keys.Concat(Beginnings.Keys).Union(Endings.Keys);

    /// <summary>Returns what is wrong with an effect; null when it is valid.</summary>
    internal static string? MistakeIn(string effect)
    {
        string[] all = effect.Split(Several);
        foreach (string one in all)
        {
            string[] parts = one.Split('-');
            string name = parts[0];
            bool isVibration = GameVibrationController.IsVibration(name);
            if (!isVibration && !Names.Contains(name))
                return $"there is no effect \"{name}\"";
            if (all.Length > 1 && !isVibration && !Moments.ContainsKey(name) && !Beginnings.ContainsKey(name))
                return $"\"{name}\" runs at the end of its row and cannot be combined";
            string form = FormOf(name);
            if (parts.Length > 1 && !Fits(parts[1..], form))
                return form == "" ? $"\"{name}\" takes no value" : $"\"{one}\" is not valid; write \"{name}-{form}\"";
        }
        return null;
    }

    /// <summary>What can follow a name; the letter of a colour is b, w or r.</summary>
    private static string FormOf(string name) =>
        GameVibrationController.CanGoOn(name) ? "loop" : Begins(name, Timed) ? "1.5" : Begins(name, TimedAndColoured) ? "1.5-w" : name is "flame" or "flameone" or "back" ? "w" : "";

    private static bool Fits(string[] parts, string form)
    {
        string[] wanted = form.Split('-', StringSplitOptions.RemoveEmptyEntries);
        return parts.Length == wanted.Length && parts.Zip(wanted).All(pair => pair.Second switch
        {
            "1.5" => SecondsOf(pair.First) is not null && pair.First != "",
            "w" => pair.First is "b" or "w" or "r",
            var word => pair.First == word,
        });
    }

    /// <param name="Slot">Index among the pictures that can be shown together.</param>
    /// <param name="Completion">Called only by changes of mode and by results of an interrogation.</param>
    /// <param name="GoesOn">The vibration repeats.</param>
    private readonly record struct Request(int Slot, Action? Completion, bool GoesOn);
}
