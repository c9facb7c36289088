using Game.App;
using Game.Ui;

namespace Game.Gacha;

/// <summary>The peep boxes. The player draws from the one in the middle.</summary>
public sealed partial class Gacha_GroupBanner_Controller : ExtendedBehaviour<SM_Gacha>
{
    // Set by the scene file
    public Banner_FooterIcon_Controller Icon_Controller = null!;
    public CellList hScroller = null!;
    public UIButton gacha_banner_right = null!;
    public UIButton gacha_banner_left = null!;

    private List<Gacha_Explain> _groups = [];

    /// <summary>The index of the selected box.</summary>
    public int hIndex { get; private set; }

    /// <param name="isOnlyOne">If true, there is nothing to choose, and the boxes are hidden.</param>
    public void SetData(List<Gacha_Explain> groups, bool isOnlyOne)
    {
        _groups = groups;
        Icon_Controller.InitCreateIcon(groups.Count);
        hScroller.Show(groups.Count, (cell, index) => cell.Get<Gacha_GroupBanner_CellView>()!.SetData(_groups[index]));
        Group group = Node.GetOrAdd<Group>();
        group.Alpha = isOnlyOne ? 0f : 1f;
        group.BlocksTaps = group.Interactable = !isOnlyOne;
    }

    /// <summary>Selects a box without scrolling.</summary>
    public void SetIndex(int index)
    {
        if (index < 0 || index >= _groups.Count)
            return;
        hScroller.JumpTo(index);
        Select(index);
    }

    public void OnClick_Right() => hScroller.Step(1);

    public void OnClick_left() => hScroller.Step(-1);

    protected override void OnCreated()
    {
        hScroller.Selected += Select;
        gacha_banner_right.Clicked += OnClick_Right;
        gacha_banner_left.Clicked += OnClick_left;
    }

    private void Select(int index)
    {
        hIndex = index;
        SceneManager.SetGachaGroup(index);
        Icon_Controller.UpdateIconImage(index);
    }
}
