using Game.Gallery;

namespace Game.Home;

/// <summary>A room to choose, drawn as a backdrop, which is rolled up if the room is locked.</summary>
public sealed class BackgroundCellView : Component, IHomeCell
{
    // Set by the template
    public Image img_Thumbnail = null!;
    public Node Open = null!;
    public Node Text_Lock = null!;
    public Node Frame_Setting = null!;
    public Node Frame_Select = null!;

    public StillData thisBackgroundData { get; private set; } = new();

    public Action<BackgroundCellView>? OnClick { get; set; }

    private static HomeSettingManager Settings => HomeSettingManager.Instance!;

    public void SetData(StillData data)
    {
        thisBackgroundData = data;
        bool isForSale = data.HomeSetOpenStage == "";       // no stage unlocks it
        Text_Lock.Part("ForSale").Active = isForSale;
        Text_Lock.Part("Ahead").Active = !isForSale;
        RefreshCellView();
        if (Open.Active)
            img_Thumbnail.Sprite = Assets.Sprite($"AtlasHomeBG/{data.SysName.Replace("bg", "home_bgset", StringComparison.Ordinal)}");
    }

    public void RefreshCellView()
    {
        int index = thisBackgroundData.Index;
        HomeStatus_Background status = Settings.GetStatusOfBackground(index);
        Open.Active = status != HomeStatus_Background.Lock;
        Text_Lock.Active = status == HomeStatus_Background.Lock;
        Frame_Setting.Active = status == HomeStatus_Background.Set;
        Frame_Select.Active = status == HomeStatus_Background.Unlock && index == Settings.HomeBackgroundIndex;
    }

    [FromContent]
    public void Tap() => OnClick?.Invoke(this);
}
