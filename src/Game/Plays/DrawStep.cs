using Game.Framework;
using Game.Gacha;

namespace Game.Plays;

/// <summary>
/// The step of a play that shows a draw of certain pieces, free and without its rules: "card_10_07" is new, "card_10_07=" is a duplicate, and "card_10_07!"
/// completes its card.
/// </summary>
internal static class DrawStep
{
    public static void AddTo(Steps steps) => steps.Add("draw PIECES", Show);

    private static IEnumerable<string?> Show(StepLine line)
    {
        if (Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SM_Gacha>() is not { } scene)
            throw new StepException("this works only in the scene Gacha");
        ClassGacha_CardPiece[] pieces = [.. Enumerable.Range(0, line.Count).Select(i => Piece(scene, line[i]))];
        scene.Run(scene.Show(pieces));
        while (!scene.IsDrawing)
            yield return "the pictures are still loading";
    }

    private static ClassGacha_CardPiece Piece(SM_Gacha scene, string word)
    {
        string id = word.TrimEnd('=', '!');
        Gacha_CardData card = scene.Cards.FirstOrDefault(card => card.ID == CardPictures.CardOf(id)) ?? throw new StepException($"no card has a piece \"{id}\"");
        return new ClassGacha_CardPiece
        {
            ID = id,
            Name = card.Detail + ClassGacha_CardPiece.NameEnding,
            Rarity = int.Parse(card.RarityNum, System.Globalization.CultureInfo.InvariantCulture),
            IsObtained = word.EndsWith('='),
            IsLastPiece = word.EndsWith('!'),
        };
    }
}
