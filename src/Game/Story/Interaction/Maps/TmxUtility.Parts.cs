using System.Globalization;
using System.Numerics;
using Game.Framework;

namespace Game.Story;

/// <summary>What a layer can have besides its picture: a class of its own, movement, light, puppets, an effect.</summary>
public sealed partial class TmxUtility
{
    private static readonly Vector2 PuppetInPlace = new(-1218f, 564f);

    private void AddParts()
    {
        if (Properties.TryGetValue("add_class", out string? name))
            Node.AddByName(name);
        if (Properties.TryGetValue("red_ink", out string? pictures))
            Node.Add<RedInk>().Init(rootObject, pictures);
        if (Properties.TryGetValue("moves", out string? moves))
            Node.Add<LayerMotion>().Init(moves, _SceneManager?.SaveController);
        if (tmxType == TmxRootType.Background && Properties.TryGetValue("light", out string? light))
            rootObject.Get<TmxRootController>()!.Lights.Add(Node.Add<PlaceLight>(made => made.Init(light)));
        if (Properties.TryGetValue("add_spine", out string? own))
            AddSpine(own.Split('@'));
        if (_SceneManager is not null && Properties.TryGetValue("spine", out string? shared))
            AddSharedSpine(_SceneManager, shared.Split('@'));
        if (!Properties.ContainsKey("p_type") && Properties.TryGetValue("effect", out string? effect))       // a puzzle shows it when it is solved
            Template.Of(effect).Create(Node).LocalPosition = GlobalGameSetting.LocalBackgroundPosition;
    }

    /// <summary>Adds a puppet by its bundle and path. A sorting layer and an order can follow, to replace those of its template.</summary>
    private void AddSpine(string[] parts)
    {
        if (parts.Length < 2 || AddFrom(parts[0], parts[1]) is not { } made)
            return;
        if (tmxType == TmxRootType.Background)
            made.LocalPosition = PuppetInPlace;
        if (parts.Length >= 4 && Enum.TryParse(parts[2], out SortingLayer layer) && int.TryParse(parts[3], CultureInfo.InvariantCulture, out int order))
            Sort(made, layer, order);
    }

    /// <summary>Adds a shared puppet by its name. A clip can follow, and "loop".</summary>
    private void AddSharedSpine(SM_StoryGame scene, string[] parts)
    {
        string bundle = tmxType == TmxRootType.Zoom ? "zmbg_spine" : "bg_spine";
        if (AddFrom(bundle, $"{bundle}/{parts[0]}/{parts[0]}") is not { } made)
            return;
        made.LocalPosition = tmxType == TmxRootType.Zoom ? GlobalGameSetting.LocalZoomPosition : GlobalGameSetting.LocalBackgroundPosition;
        Sort(made, currentSortingLayerName, currentSortingOrder);
        foreach (Puppet puppet in made.GetAllBelow<Puppet>(includeHidden: true))
        {
            scene.VibrationController.Follow(puppet);
            if (tmxType == TmxRootType.Background)
                puppet.Node.Add<LitByPlace>(lit => lit.Init(scene.BackgroundController, puppet.Node));
            if (parts.Length > 1)
                puppet.Play(parts[1], loops: parts.ElementAtOrDefault(2) == "loop");
        }
    }

    private Node? AddFrom(string bundle, string path)
    {
        if (AssetBundleLoader.Load<Template>(bundle, path, skipError: true) is { } template)
            return template.Create(Node);
        Log.Content($"{rootObject.Name}, layer {ITmxLayer.Name}", $"the bundle {bundle} has no {path}");
        return null;
    }

    private static void Sort(Node made, SortingLayer layer, int order)
    {
        foreach (Puppet puppet in made.GetAllBelow<Puppet>(includeHidden: true))
            (puppet.SortingLayer, puppet.Order) = (layer, order);
    }
}
