using Game.App;
using Game.Ui;

namespace Game.Gacha;

/// <summary>A card in the list of its box: its name, and the number of pieces. A tap shows it in full screen.</summary>
public sealed class CardCompletion_Template : ExtendedBehaviour<SM_Gacha>
{
    // Set by the template
    public Text Text_CardName = null!;
    public Slider Slider = null!;
    public Text text_Slider = null!;
    public Node Text_Complete = null!;

    public void SetValue(string _Text_CardName, int _SliderValue, int _index)
    {
        bool isWhole = _SliderValue == CardPictures.PieceCount;
        Text_CardName.Value = _Text_CardName[(_Text_CardName.IndexOf('】') + 1)..];
        UIButton button = Node.Part<UIButton>("Button");
        button.SetListener(() => SceneManager.FullView_SPStill(_index));
        Slider.Value = _SliderValue / (float)CardPictures.PieceCount;
        Slider.Filled!.Color = isWhole ? GlobalColor.Cyan : GlobalColor.RedDeep;
        text_Slider.Value = $"{_SliderValue}/{CardPictures.PieceCount}";
        text_Slider.Color = isWhole ? GlobalColor.Yellow : GlobalColor.White;
        Text_Complete.Active = isWhole;
    }
}
