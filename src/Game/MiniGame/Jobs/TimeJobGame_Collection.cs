using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>Four shelves with what guests have lost.</summary>
public sealed class TimeJobGame_Collection : TimeJobGameAbstract
{
    private const float DelayCount = 0.1f;
    private const float Below = -20f;

    private static readonly PerWorld<bool> ChangesHave = new();

    // Set by the template
    public Template InstantiateCollectionObj = null!;
    public Node LayoutGroup = null!;

    /// <summary>For developers: a tap adds a find, or removes it.</summary>
    public static bool isDebugChangeHaveMode { get => ChangesHave.Value; private set => ChangesHave.Value = value; }

    public static void Btn_DebugChangeHaveMode_Click() => isDebugChangeHaveMode = !isDebugChangeHaveMode;

    /// <summary>The shelves arrive one after another.</summary>
    public void ShowCollectionList()
    {
        Node.Active = true;
        foreach (JobSpot spot in SM_MiniGameEx.Spots)
        {
            CollectionObjController shelf = InstantiateCollectionObj.Create(LayoutGroup).Get<CollectionObjController>()!;
            shelf.SetCollectionData(spot);
            Node ui = shelf.Node.Part("UI");
            float delay = DelayCount * (int)spot;
            ui.MoveYTo(0f, 0.2f).From(Below).Delay(delay);
            ui.Fade(0f, 1f, 0.3f, Ease.Linear).Delay(delay);
        }
    }

    public void HideCollectionList()
    {
        LayoutGroup.DestroyChildren();
        Node.Active = false;
    }
}
