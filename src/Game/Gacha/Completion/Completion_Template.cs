using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Framework;

namespace Game.Gacha;

/// <summary>The cards of a box, grouped by stars, with the player's progress.</summary>
public sealed class Completion_Template : ExtendedBehaviour
{
    private static readonly string[] RateKeys = ["Rate_R", "Rate_SR", "Rate_SSR"];

    // Set by the template
    public Text Text_Count = null!;
    public Text Text_Box = null!;
    public Node Rarity_R = null!;
    public Node Rarity_SR = null!;
    public Node Rarity_SSR = null!;
    public ScrollView scrollRect = null!;
    public Template CardCompletion_Template = null!;

    private Node[] Sections => [Rarity_R, Rarity_SR, Rarity_SSR];

    /// <summary>Adds a card.</summary>
    /// <param name="_SliderValue">The number of pieces that the player has.</param>
    /// <param name="_Index">Its index in the album.</param>
    public void SetTemplate(string _Text_CardName, int _SliderValue, int _Rarity, int _Index)
    {
        Text_Box.Value = _Text_CardName[..(_Text_CardName.IndexOf('】') + 1)].Trim('【', '】');
        if (Sections.ElementAtOrDefault(_Rarity) is { } section)
            CardCompletion_Template.Create(section).Get<CardCompletion_Template>()!.SetValue(_Text_CardName, _SliderValue, _Index);
    }

    public void SetHeaderText(int _NowCount, int _TotalCount) => Text_Count.Value = string.Create(CultureInfo.InvariantCulture, $"{_NowCount} / {_TotalCount}");

    public void ResetScrollPosition() => scrollRect.Position = Vector2.Zero;

    protected override void OnCreated()
    {
        Dictionary<string, string> rates = TextLoader.LoadToDictionary("gacha", "Gacha_DataA");
        for (int i = 0; i < Sections.Length; i++)
            Sections[i].Part<Text>("UI/Text_%").Value = rates.TryGetValue(RateKeys[i], out string? rate) ? $"({rate}.000%)" : "";
    }
}
