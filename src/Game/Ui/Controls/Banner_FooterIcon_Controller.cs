using Game.Framework;

namespace Game.Ui;

/// <summary>The dots under a set of pages; the one of the current page is lit.</summary>
public sealed class Banner_FooterIcon_Controller : WaitBehaviour
{
    // Set by the template
    public Template IconTemplate = null!;
    public Sprite Icon_ON = null!;
    public Sprite Icon_OFF = null!;

    private Node[] _icons = [];

    public void InitCreateIcon(int createNum)
    {
        AllDestoryObj();
        _icons = new Node[createNum];
        for (int i = 0; i < createNum; i++)
            _icons[i] = IconTemplate.Create(Node);
        if (createNum > 0)
            Show(0, Icon_ON);
    }

    public void UpdateIconImage(int index)
    {
        for (int i = 0; i < _icons.Length; i++)
            Show(i, i == index ? Icon_ON : Icon_OFF);
    }

    public void AllDestoryObj()
    {
        foreach (Node child in Node.Children)
            child.Destroy();
    }

    private void Show(int index, Sprite picture) => _icons[index].Get<Image>()!.Sprite = picture;
}
