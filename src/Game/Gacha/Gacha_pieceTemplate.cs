using Game.App;

namespace Game.Gacha;

/// <summary>A drawn piece in its frame: new, or a duplicate with the medals for it.</summary>
public sealed class Gacha_pieceTemplate : ExtendedBehaviour
{
    private const float MedalSeconds = 2f;

    // Set by the template
    public Image Image_Background = null!;
    public Sprite bg_r = null!;
    public Sprite bg_sr = null!;
    public Sprite bg_ssr = null!;
    public Image Image_Item = null!;
    public Image Image_New = null!;
    public List<Node> Stars = [];
    public Group Medal = null!;
    public Text Text_MedalNum = null!;

    private Tween? _glow;

    public void Set_Gachapiece_Data(ClassGacha_CardPiece piece)
    {
        Medal.Alpha = 0f;
        Image_Item.Sprite = CardPictures.Piece(piece.ID);
        Image_Background.Sprite = piece.Rarity switch { 2 => bg_ssr, 1 => bg_sr, _ => bg_r };
        for (int i = 0; i < Stars.Count; i++)
            Stars[i].Active = i <= piece.Rarity;
        Image_New.Node.Active = !piece.IsObtained;
        if (!piece.IsObtained)
            return;
        Text_MedalNum.Value = SM_Gacha.Times(piece.GetMedalValue);
        CreateAnimation();
    }

    /// <summary>Fades the medals in and out.</summary>
    public void CreateAnimation()
    {
        _glow?.Kill();
        _glow = Medal.FadeTo(1f, MedalSeconds).Loops(Tween.Forever, LoopKind.BackAndForth);
    }
}
