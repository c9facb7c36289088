using System.Reflection;
using System.Xml;
using System.Xml.Linq;
using Game.Framework;
using Game.Story;

namespace ContentBuilder;

/// <summary>
/// Checks values in a map that refer to something outside of it: sounds, effects, classes. Without this check, a spelling mistake would only mean that nothing
/// happens in the game.
/// </summary>
internal sealed class MapWords(Source source, IReadOnlyDictionary<string, Bundle> bundles)
{
    /// <summary>Actions that have no effect after the close-up was closed, because they need it.</summary>
    private static readonly TmxActionType[] NotAfterCloseUp =
    [
        TmxActionType.WaitUntil, TmxActionType.rotate, TmxActionType.addanswer, TmxActionType.password_answer, TmxActionType.call, TmxActionType.sendmessage,
        TmxActionType.effect, TmxActionType.getitem, TmxActionType.stop_bgm,
    ];

    private static readonly Registry OfGame = new(typeof(TmxMap).Assembly);

    /// <summary>All methods that a map can call.</summary>
    private static readonly Lazy<HashSet<string>> Methods = new(() =>
    [
        .. from type in new[] { typeof(Component), typeof(TmxMap) }.SelectMany(known => known.Assembly.GetTypes())
           where type.IsSubclassOf(typeof(Component))
           from method in type.GetMethods()
           where method.IsDefined(typeof(FromContentAttribute))
           select method.Name,
    ]);

    public IEnumerable<string> Mistakes()
    {
        XElement map = TmxMap.Parse(source.Text());
        StageMap.SpellOut(map);
        return
            from owner in map.DescendantsAndSelf().Where(element => element == map || TmxLayer.IsLayer(element))
            from property in owner.Elements("properties").Elements("property")
            let at = ((IXmlLineInfo)property).HasLineInfo() ? property : owner          // it was written as an attribute
            from reason in MistakesIn(owner, (string)property.Attribute("name")!, (string?)property.Attribute("value") ?? property.Value)
            select source.Fail(at, reason).Message;
    }

    private IEnumerable<string> MistakesIn(XElement owner, string name, string value) => name switch
    {
        "p_rotate" => value.SplitByNewLine(StringSplitOptions.RemoveEmptyEntries).Where(line => !TaptapPuzzleController.TryReadTurn(line, out _))
            .Select(line => $"\"{line}\" is not a rotation; write the number of an input, \":\", and degrees"),
        "se" or "se_ok" or "se_ng" when value is not ("" or "no" or "button") => Filled(MistakeInSound(value)),
        "effect" when value != "no" => Filled(new PropertyDict(owner).ContainsKey("p_type") ? GameEffectController.MistakeIn(value)
            : Assets.Exists(value + Template.Extension) ? null : $"there is no template \"{value}\""),
        "add_class" => Filled(MistakeInClass(value, typeof(Component))),
        "p_classname" => Filled(MistakeInClass(value, typeof(BasePuzzleController))),
        "tap_action" or "auto_tap_action" => MistakesInActions(value),
        _ => [],
    };

    private IEnumerable<string> MistakesInActions(string value)
    {
        bool isClosed = false;
        foreach (string line in value.SplitByNewLine(StringSplitOptions.RemoveEmptyEntries))
        {
            var action = new TmxActionData(line.Trim());
            isClosed |= action.ClosesZoom;
            string word = action.SearchPath ?? "";
            string method = (action.Parameter ?? "").Split(':')[0];
            string? mistake = action.Type switch
            {
                TmxActionType.se => MistakeInSound(word),
                TmxActionType.effect => GameEffectController.MistakeIn(word),
                TmxActionType.tap_vibra when !GameVibrationController.IsVibration(word) => $"there is no vibration \"{word}\"; there are {string.Join(", ", GameVibrationController.Names)}",
                TmxActionType.call when !Methods.Value.Contains(method) => $"there is no method \"{method}\" for maps",
                _ => null,
            };
            if (mistake is not null)
                yield return mistake;
            if (isClosed && NotAfterCloseUp.Contains(action.Type))
                yield return $"\"{line}\" has no effect after the close-up was closed; write it earlier";
        }
    }

    private string? MistakeInSound(string value) => GameSoundController.MistakeInEffect(value) ?? RowAssets.Effects("se", value)
        .Where(sound => bundles.GetValueOrDefault(sound.Bundle)?.Exists(sound.Path + SoundClip.Extension) == false)
        .Select(sound => $"there is no \"{sound.Path}\" in the bundle {sound.Bundle}").FirstOrDefault();

    private static string? MistakeInClass(string name, Type kind) =>
        (OfGame.Component(name) ?? World.Current.Options.Registry.Component(name)) is { IsAbstract: false } type && type.IsAssignableTo(kind)
            ? null
            : $"there is no {kind.Name} \"{name}\"";

    private static string[] Filled(string? mistake) => mistake is null ? [] : [mistake];
}
