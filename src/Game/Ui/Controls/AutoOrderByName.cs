namespace Game.Ui;

/// <summary>Restores the order of tabs after the chosen one has been drawn in front of the others.</summary>
public sealed class AutoOrderByName : Component
{
    private List<Node> _tabs = [];

    [FromContent]
    public void TabValueChanged(bool value)
    {
        if (value)
            return;
        for (int i = 0; i < _tabs.Count; i++)
            _tabs[i].Index = i;
    }

    protected override void OnStart() =>
        _tabs = [.. Node.GetAllBelow<UIToggledObjects>().Select(tab => tab.Node).OrderByDescending(tab => tab.Name, StringComparer.Ordinal)];
}
