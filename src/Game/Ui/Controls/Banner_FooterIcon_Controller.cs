using Game.Framework;

namespace Game.Ui;

/// <summary>The dots under pages that one leafs through; the one of the present page is lit.</summary>
public sealed class Banner_FooterIcon_Controller : WaitBehaviour
{
    // Set by the template
    public Template IconTemplate = null!;
    public Sprite Icon_ON = null!;
    public Sprite Icon_OFF = null!;

    private Node[] List_Icons = [];

    public void InitCreateIcon(int createNum)
    {
        AllDestoryObj();
        List_Icons = new Node[createNum];
        for (int i = 0; i < createNum; i++)
            List_Icons[i] = IconTemplate.Create(Node);
        if (createNum > 0)
            Show(0, Icon_ON);
    }

    public void UpdateIconImage(int index)
    {
        for (int i = 0; i < List_Icons.Length; i++)
            Show(i, i == index ? Icon_ON : Icon_OFF);
    }

    public void AllDestoryObj()
    {
        foreach (Node child in Node.Children)
            child.Destroy();
    }

    private void Show(int index, Sprite picture) => List_Icons[index].Get<Image>()!.Sprite = picture;
}
