using System.Globalization;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The body of a popup with the contents of the coin box, before or after it is emptied.</summary>
public sealed class MiningReward : ExtendedBehaviour
{
    // Set by the template
    public Slider slider = null!;
    public Text Text_Exp = null!;
    public Text Text_Coin = null!;

    /// <param name="isFirst">True for the first popup, which also shows how full the box is.</param>
    public void Show(string text, string picture, bool isFirst)
    {
        SetMainText(text);
        Node.Part<Image>("Basket").Sprite = Assets.Sprite(picture);
        Node.Part("Icon_Sp").Active = isFirst;
        EnableSliderGage(isFirst);
    }

    public void SetMainText(string text) => Node.Part<Text>("Text_Main").Value = text.Replace('@', '\n');

    /// <param name="isIncreased">True if there are more coins than were in the box.</param>
    public void SetReward(int exp, int coins, bool isIncreased)
    {
        Text_Exp.Value = exp.ToString("#,0", CultureInfo.InvariantCulture);
        Text_Coin.Value = coins.ToString("#,0", CultureInfo.InvariantCulture);
        Text_Coin.Color = isIncreased ? GlobalColor.Yellow : GlobalColor.White;
    }

    public void EnableSliderGage(bool isShown) => Node.Part("SpotLvGage").Active = isShown;

    /// <param name="text">With "%A" for the value, and "%B" for the maximum.</param>
    public void SetSliderRange(int value, int most, string text)
    {
        EnableSliderGage(true);
        slider.Most = most;
        slider.Value = value;
        Node.Part<Text>("SpotLvGage/Text_Value").Value = text
            .Replace("%A", value.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal)
            .Replace("%B", most.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }
}
