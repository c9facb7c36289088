using Game.App;
using Game.Ui;

namespace Game.Home;

/// <summary>Shows one banner after another; the player can also swipe.</summary>
public sealed class HomeBanner_Controller : ExtendedBehaviour
{
    private const float StaySeconds = 6f;

    // Set by the scene file
    public CellList hScroller = null!;
    public Banner_FooterIcon_Controller Icon_Controller = null!;

    private float _stays;

    public int hIndex { get; private set; }

    /// <summary>True once it has its banners.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Sets the banners. Without any, the space for them is hidden.</summary>
    public void SetData(List<HomeBannerData> banners)
    {
        Node.Active = banners.Count > 0;
        Icon_Controller.InitCreateIcon(banners.Count);
        hScroller.Show(banners.Count, (cell, index) => cell.Get<HomeBanner_CellView>()!.SetData(banners[index]));
        IsReady = true;
    }

    public void OnClick_Right()
    {
        if (hScroller.Count > 0)
            hScroller.Step(1);
    }

    protected override void OnCreated() => hScroller.Selected += Snapped;

    protected override void OnEnabled() => _stays = 0f;

    protected override void OnUpdate(float delta)
    {
        _stays += delta;
        if (_stays < StaySeconds || !IsReady)
            return;
        _stays = 0f;
        OnClick_Right();
    }

    private void Snapped(int index)
    {
        hIndex = index;
        Icon_Controller.UpdateIconImage(index);
    }
}
