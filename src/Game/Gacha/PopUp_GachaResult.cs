using Game.App;

namespace Game.Gacha;

/// <summary>The pieces of a draw, side by side.</summary>
public sealed class PopUp_GachaResult : ExtendedBehaviour
{
    // Set by the template
    public Node Content = null!;
    public Template PieceTemplate = null!;
    public Text? Text_pieceName;
    public Text Text_Obtained = null!;

    public void SetData(IReadOnlyList<ClassGacha_CardPiece> pieces)
    {
        foreach (ClassGacha_CardPiece piece in pieces)
            PieceTemplate.Create(Content).Get<Gacha_pieceTemplate>()!.Set_Gachapiece_Data(piece);
        Text_pieceName?.Value = pieces[0].Name.Replace("】", "】\n", StringComparison.Ordinal);
        Text_Obtained.Node.Active = pieces.Any(piece => piece.IsObtained);
    }
}
