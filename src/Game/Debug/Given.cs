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

    /// <summary>Something that is done or undone. No menu shows what lies at the path.</summary>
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
    /// <summary>There is nothing to skip any more.</summary>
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

/// <summary>Its node is there for whoever draws a scene, and gone before anybody plays it.</summary>
public class DebugObj : Component
{
    public bool ViewMode;

    protected override void OnCreated() => Node.Destroy();
}

public sealed class DebugObj_forPC : DebugObj;

/// <summary>Opens the report as soon as its scene begins.</summary>
public sealed class Startsss : Component
{
    protected override void OnStart() => Template.Of("grid").Create(Tree.Find("Canvas"));
}

/// <summary>A spreadsheet as it comes from the web: by the number of each row its cells.</summary>
public sealed record OnlineSheet(IReadOnlyDictionary<int, IReadOnlyList<string>> Rows);

public static class GoogleSheetExtentions
{
    /// <summary>The same as a sheet of the game's, in which "@" breaks a line. It is as wide as its longest row; none without rows.</summary>
    public static Grid? ToArray(this OnlineSheet sheet)
    {
        string[][] rows = [.. sheet.Rows.Values.Select(row => row.Select(cell => cell.Replace('\n', '@')).ToArray())];
        return rows.Length == 0 ? null : new Grid(rows, rows.Max(row => row.Length));
    }
}

/// <summary>A component of one's own begins like this.</summary>
public sealed class NewExScript : ExtendedBehaviour<SceneBaseManager>
{
    [FromContent]
    public void SampleMethod() => DebugEx.Log("Num =0");
}

/// <summary>A scene of one's own begins like this.</summary>
public sealed class SM_NewExScript : SceneBaseManager
{
    public override void ActionAfterCSVLoadisComplete()
    {
    }

    public override void EventsAfterSceneLoadCompletion() => TapEnable();
}

public enum OrderType
{
    Type = 0,
    Number = 1,
}

/// <summary>Says where a component belongs among those of its node: at a number, or beside those of a type.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ComponentOrderAttribute : Attribute
{
    public ComponentOrderAttribute(uint order) => (orderType, this.order) = (OrderType.Number, order);

    public ComponentOrderAttribute(Type type) => (orderType, this.type) = (OrderType.Type, type);

    public OrderType orderType { get; }

    public uint order { get; }

    public Type? type { get; }
}

// All that follows only marks a node.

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

/// <summary>Beside what can be touched.</summary>
[ComponentOrder(typeof(TapArea))]
public sealed class OrderBoxCollider : Component;

/// <summary>Beside what moves by itself.</summary>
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
