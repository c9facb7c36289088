namespace Game.Home;

/// <summary>A person to choose, drawn as a cabin door with the person in it, unless he is locked.</summary>
public sealed class CharacterCellView : Component, IHomeCell
{
    private const float LightSeconds = 0.2f;

    // Set by the template
    public Image img_chara = null!;
    public Text Text_Name = null!;
    public Node Open = null!;
    public Node _Lockobj = null!;
    public Node Lit = null!;
    public Node Frame_Active1 = null!;
    public Node Frame_Active2 = null!;

    public CharacterData thisCharacterData { get; private set; } = new();

    public Action<CharacterCellView>? OnClick { get; set; }

    private static HomeSettingManager Settings => HomeSettingManager.Instance!;

    private bool IsChosen => thisCharacterData.Index == Settings.HomeCharacterFirstIndex || thisCharacterData.Index == Settings.HomeCharacterSecondIndex;

    public void SetData(CharacterData data)
    {
        thisCharacterData = data;
        bool isLocked = Settings.GetStatusOfCharacter(data.Index) == HomeStatus_Character.Lock;
        Open.Active = !isLocked;
        _Lockobj.Active = isLocked;
        Text_Name.Value = data.GameName;
        if (!isLocked)
            img_chara.Sprite = Assets.Sprite($"AtlasHomePopup/home_popup_chara_{data.SystemTag}");
        Lit.GetOrAdd<Group>().Alpha = IsChosen ? 1f : 0f;
        ShowSeals();
    }

    public void RefreshCellView()
    {
        Lit.FadeTo(IsChosen ? 1f : 0f, LightSeconds);
        ShowSeals();
    }

    [FromContent]
    public void Tap() => OnClick?.Invoke(this);

    private void ShowSeals()
    {
        Frame_Active1.Active = thisCharacterData.Index == Settings.HomeCharacterFirstIndex;
        Frame_Active2.Active = thisCharacterData.Index == Settings.HomeCharacterSecondIndex;
    }
}
