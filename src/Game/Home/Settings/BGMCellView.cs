using Game.Ui;

namespace Game.Home;

/// <summary>A track to choose, drawn as a disc.</summary>
public sealed class BGMCellView : Component, IHomeCell
{
    // Set by the template
    public Text Text_BGMTitle = null!;
    public Text Text_BGMText = null!;
    public Image image_demoPlay = null!;
    public Sprite PlayImage = null!;
    public Sprite StopImage = null!;
    public Sprite ShopImage = null!;
    public Node Open = null!;
    public Node Lock_Image = null!;
    public Node Frame_Active = null!;
    public Node Frame_Setting = null!;

    public BGMData thisBGMData { get; private set; } = new();

    public Action<BGMCellView>? OnClick { get; set; }

    private static HomeSettingManager Settings => HomeSettingManager.Instance!;

    /// <param name="text">"%A" and "%B" stand for the two parts of the label.</param>
    public void SetData(BGMData data, string text)
    {
        thisBGMData = data;
        Text_BGMTitle.Value = data.GameName;
        string[] parts = data.Text.Split('@');
        Text_BGMText.Value = text.Replace("%A", parts[0], StringComparison.Ordinal).Replace("%B", parts[^1], StringComparison.Ordinal).Replace('@', '\n');
        RefreshCellView();
    }

    public void RefreshCellView()
    {
        int index = thisBGMData.Index;
        HomeStatus_BGM status = Settings.GetStatusOfBGM(index);
        bool isLocked = status == HomeStatus_BGM.Lock;
        bool isPicked = status == HomeStatus_BGM.Unlock && index == Settings.HomeBGMIndex;
        Lock_Image.Active = isLocked;
        Frame_Active.Active = isPicked;
        Open.Active = !isLocked && !isPicked;
        Frame_Setting.Active = status == HomeStatus_BGM.Set;
        image_demoPlay.Sprite = isLocked ? ShopImage : index == Settings.HomeBGM_DemoPlayIndex ? StopImage : PlayImage;
        Text_BGMTitle.Color = Text_BGMText.Color = Open.Active ? GlobalColor.Shadow : GlobalColor.White;
    }

    [FromContent]
    public void Tap() => OnClick?.Invoke(this);
}
