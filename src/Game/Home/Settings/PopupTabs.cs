using Game.App;

namespace Game.Home;

/// <summary>The tabs at the top of a popup, each with its page.</summary>
public sealed class PopupTabs : Component
{
    // Set by the template
    public Toggle[] Tabs = [];
    public Node[] Pages = [];

    /// <summary>The index of the open page.</summary>
    public int Chosen { get; private set; }

    /// <summary>Opens a page, and reports each page that the player opens afterwards.</summary>
    public void Open(int tab, Action<int>? turned = null)
    {
        Tabs[tab].SetWithoutNotice(true);
        Show(tab);
        for (int i = 0; i < Tabs.Length; i++)
        {
            int index = i;
            Tabs[i].Changed += isOn =>
            {
                if (!isOn)
                    return;
                ExtendedBehaviour.PlaySound("tab");
                Show(index);
                turned?.Invoke(index);
            };
        }
    }

    private void Show(int tab)
    {
        Chosen = tab;
        for (int i = 0; i < Pages.Length; i++)
            Pages[i].Active = i == tab;
    }
}
