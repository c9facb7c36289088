using System.Globalization;
using Game.App;
using Game.Gallery;
using Game.Story;
using Game.Ui;

namespace Game.Gacha;

/// <summary>The player's cards, for draws, their animations and the gallery.</summary>
public sealed partial class SM_Gacha
{
    private const float TapPauseSeconds = 0.3f;

    private static StageDataManager Progress => StageDataManager.Instance!;

    /// <summary>Returns the record of a card, and creates it if necessary. With sync, a new one is uploaded.</summary>
    public static GachaCard_Json GetGachaCard_Json(string cardId, bool sync) => GachaCard_Json.Of(cardId, sync);

    public static string GetCardID(string pieceId) => CardPictures.CardOf(pieceId);

    /// <summary>Formats a card's name in two lines: the box above, the title below.</summary>
    public static string CardNameConversion(string cardName, int subSize, int mainSize)
    {
        int titleEnd = cardName.IndexOf('】') + 1;
        return string.Create(CultureInfo.InvariantCulture,
            $"<size={subSize}><color=\"#ffd861\">{cardName[..titleEnd]}</color></size>\n<size={mainSize}><color=\"#fffae0\"> {cardName[titleEnd..]}</color></size>");
    }

    /// <summary>Updates the card's status in the gallery.</summary>
    public void Update_GallerySPStillStatus(string cardId)
    {
        GachaCard_Json record = GetGachaCard_Json(cardId, sync: true);
        if (Cards.FirstOrDefault(card => card.ID == cardId) is not { } row)
            return;
        GalleryCellStatus status = record.AllComplete ? GalleryCellStatus.Unlock : record.OwnedCount > 0 ? GalleryCellStatus.Lock : GalleryCellStatus.Close;
        Progress.UpdateStatusOfStill(GalleryDataManager.enumAlbumMode.ModeSPStill, row.Index, status);
        Progress.SetStatusOfStill(GalleryDataManager.enumAlbumMode.ModeSPStill, sync: false);
    }

    /// <summary>Shows a card in full screen, if the player has any piece of it.</summary>
    public void FullView_SPStill(int index)
    {
        Wait(TapPauseSeconds, Taps.Block(this).Dispose);
        if (Progress.GetStatusOfStill(GalleryDataManager.enumAlbumMode.ModeSPStill, index) != GalleryCellStatus.Close)
        {
            ShowFullView_SpStill(index);
            return;
        }
        PlaySound("cancel");
        ShowNotice("Gacha_Popup_info_2");
    }

    /// <summary>Called after the animation: shows the drawn pieces, and returns to the scene.</summary>
    public void EndGachaAnimation()
    {
        Wait(0.6f, () => AudioExtentions.Play("bgm/gacha_main"));
        CreateGachaResult(_drawn);
        Panel_UI.Active = true;
        AppScene.HeaderMng?.SetHeaderEnable(true, 0.1f);
        GachaEndMethod();
    }

    /// <summary>Updates everything on screen that a draw changes.</summary>
    public void GachaEndMethod()
    {
        UpdateGachaGroupList();
        CheckCompleteFlag();
        UpdateGachaScene();
        background_CompStill.SetCardPiece(_drawn
            .Where(piece => !piece.IsObtained && !GetGachaCard_Json(GetCardID(piece.ID), sync: false).AllComplete)
            .Select(piece => piece.ID));                // completed cards have already been shown
    }
}
