// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>A row of overlapping tabs; the selected one is on top.</summary>
public sealed class TabsButton : Component
{
    // Set by the template. The tabs are the only children of their parent; the label is the first child of each.
    public Image[] TabButton = [];
    public Sprite ActiveImage = null!;
    public Sprite NotActiveImage = null!;

    /// <summary>Sets the callback for when the player changes the tab, and selects the tab with the given index without calling it.</summary>
    public void SetTabButtonEvent(int initActiveObjIndex, Action<int>? changed)
    {
        for (int i = 0; i < TabButton.Length; i++)
        {
            int index = i;
            Node tab = TabButton[i].Node;
            Button button = tab.Get<Button>()!;
            button.SetListener(() =>
            {
                if (tab.Index == tab.Parent!.Children.Count - 1)
                    return;
                changed?.Invoke(index);
                ChangeButton(index);
            });
        }
        ChangeButton(initActiveObjIndex);
    }

    public void ChangeButton(int objIndex)
    {
        for (int i = 0; i < TabButton.Length; i++)
        {
            if (i != objIndex)
                Show(TabButton[i], i, NotActiveImage, GlobalColor.White);
        }
        Show(TabButton[objIndex], TabButton.Length - 1, ActiveImage, GlobalColor.Black);
    }

    private static void Show(Image tab, int place, Sprite picture, Color label)
    {
        tab.Node.Index = place;
        tab.Sprite = picture;
        tab.Node.Children[0].Get<Text>()!.Color = label;
    }
}
