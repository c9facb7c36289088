namespace Game.Ui;

/// <summary>The dots under the pages of a lesson; none if there is only one page.</summary>
public sealed class dotManager : Component
{
    private readonly List<Node> _dots = [];

    public void InitDotOb(int pages)
    {
        if (pages <= 1)
            return;
        for (int page = 1; page <= pages; page++)
        {
            Node dot = Template.Of("Tutorial/dot").Create(Node);
            dot.Name = $"dot_{page}";
            _dots.Add(dot);
        }
        changePage(1);
    }

    /// <summary>Pages count from 1.</summary>
    public void changePage(int page)
    {
        for (int i = 0; i < _dots.Count; i++)
            _dots[i].Part("on").Active = i == page - 1;
    }
}
