// These members work, but the game itself does not call them.

using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Gacha;
using Game.MiniGame;

namespace Game.Debug;

public sealed partial class C_DebugMenuBtn
{
    public int GetItemRange => _entries.Count;

    /// <summary>Adds an entry with two buttons, to do and to undo something. No menu shows the resource at the path.</summary>
    public void AddBtn_Resource(int tab, string key, string descriptive, string yes, string no, string resourcePath) =>
        _entries.Add(new DebugMenuEntry(tab, key, descriptive) { Btn_Yes = yes, Btn_No = no, ResourcePath = resourcePath });
}

public sealed partial record DebugMenuEntry
{
    public string ResourcePath { get; init; } = "";
}

public sealed partial class GUIObject
{
    public Rect GetRect => new(Node.WorldPosition, Node.WorldPosition + new Vector2(BoxWidth, BoxHeight));
}

public sealed partial class TitleDebugMenu
{
    /// <summary>Does nothing: there is no tutorial to skip any more.</summary>
    [FromContent]
    public void TutorialSkipBtn()
    {
    }
}

public sealed class AppDebugManager : Component
{
    private static readonly PerWorld<bool> Here = new(() => true);

    public static bool DebugViewEnable { get => Here.Value; set => Here.Value = value; }

    public static string DebugAppVer => AppInfo.Version;
}

/// <summary>For nodes that only help while a scene is being made: it removes its node as soon as the game creates it.</summary>
public class DebugObj : Component
{
    public bool ViewMode;

    protected override void OnCreated() => Node.Destroy();
}

public sealed class DebugObj_forPC : DebugObj;

/// <summary>Opens the report form when its scene starts.</summary>
public sealed class Startsss : Component
{
    protected override void OnStart() => Template.Of("grid").Create(Tree.Find("Canvas"));
}

/// <summary>A spreadsheet from the web: the cells of each row, by the row's number.</summary>
public sealed record OnlineSheet(IReadOnlyDictionary<int, IReadOnlyList<string>> Rows);

public static class GoogleSheetExtentions
{
    /// <summary>
    /// Converts it to the game's own format, in which "@" is a line break. The grid is as wide as the longest row. Returns null if there are no rows.
    /// </summary>
    public static Grid? ToArray(this OnlineSheet sheet)
    {
        string[][] rows = [.. sheet.Rows.Values.Select(row => row.Select(cell => cell.Replace('\n', '@')).ToArray())];
        return rows.Length == 0 ? null : new Grid(rows, rows.Max(row => row.Length));
    }
}

/// <summary>A pattern for new components.</summary>
public sealed class NewExScript : ExtendedBehaviour<SceneBaseManager>
{
    [FromContent]
    public void SampleMethod() => DebugEx.Log("Num =0");
}

/// <summary>A pattern for new scenes.</summary>
public sealed class SM_NewExScript : SceneBaseManager
{
    public override void ActionAfterCSVLoadisComplete()
    {
    }
}

public enum OrderType
{
    Type = 0,
    Number = 1,
}

/// <summary>The position of a component among those of its node: an index, or beside a component of the given type.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ComponentOrderAttribute : Attribute
{
    public ComponentOrderAttribute(uint order) => (orderType, this.order) = (OrderType.Number, order);

    public ComponentOrderAttribute(Type type) => (orderType, this.type) = (OrderType.Type, type);

    public OrderType orderType { get; }

    public uint order { get; }

    public Type? type { get; }
}

// The components from here on do nothing: they only mark a node.

[ComponentOrder(0)]
public sealed class Order0 : Component;

[ComponentOrder(1)]
public sealed class Order1 : Component;

[ComponentOrder(2)]
public sealed class Order2 : Component;

[ComponentOrder(3)]
public sealed class Order3 : Component;

[ComponentOrder(6)]
public sealed class Order6 : Component;

[ComponentOrder(10)]
public sealed class Order10 : Component;

[ComponentOrder(11)]
public sealed class Order11 : Component;

/// <summary>Stands beside the component that receives taps.</summary>
[ComponentOrder(typeof(TapArea))]
public sealed class OrderBoxCollider : Component;

/// <summary>Stands beside the component that moves.</summary>
[ComponentOrder(typeof(Puppet))]
public sealed class OrderRigidbody : Component;

public sealed class DevelopmentEvent : Component;

public sealed class DevelopmentEvent2 : Component;

public sealed class MemoView : Component;

public sealed class ExtendedBehaviourEditor : Component;

public sealed class AssetLoad : Component;

public sealed class CreateBackground : Component;

public sealed class AssetBundleAddLabel : Component;

public sealed class EditorObj : Component;

public sealed class DebugForceRankUp : Component;

public sealed class Debug_UserRank : TapJobGameAbstract
{
    public Slider? SliderRank;
    public Text? Text_Value;
    public Text? Text_ExpValue;
}

public sealed class MiniGameDebug : ExtendedBehaviour<SM_MiniGame>;

public sealed class MiniGameDebugBoard : ExtendedBehaviour<SM_MiniGame>;

public sealed class Gacha_Debug_Gauge : ExtendedBehaviour<SM_Gacha>;

public sealed class PopUp_StorySelectDebugController : ExtendedBehaviour;

public sealed class DevKeyboardShortcuts : ExtendedBehaviour;

public sealed class Debug_SceneLoad : ExtendedBehaviour<SceneBaseManager>;

public sealed class Debug_ViewInformation : Component;
