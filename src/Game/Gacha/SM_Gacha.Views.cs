using Game.App;
using Game.Framework;
using Game.Gallery;

namespace Game.Gacha;

/// <summary>Popups of the scene: the result of a draw, the list of the box's cards, and a card in full screen.</summary>
public sealed partial class SM_Gacha
{
    // Set by the scene file
    public SP_Still_Fullview SPStill_ViewItem = null!;
    public FullView cgFullDisplayCanvas = null!;

    /// <summary>Shows the drawn pieces.</summary>
    public void CreateGachaResult(ClassGacha_CardPiece[] pieces)
    {
        bool isOne = pieces.Length < 2;
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(isOne ? Popup.S : Popup.M, Get_UIText("Gacha_Result"),
            BodyOf("template_result", isOne ? "PopUp_GachaResult_One" : "PopUp_GachaResult_Ten"), "btn_close");
        window.TemplateObject!.Get<PopUp_GachaResult>()!.SetData(pieces);
        if (!isOne && pieces.Any(piece => piece.IsObtained))
            window.GetTransform_ButtonField.Get<HorizontalLayout>()!.Align = TextAlign.Right;            // beside the notice about duplicates
    }

    /// <summary>Lists the cards of the box with the player's progress.</summary>
    [FromContent]
    public void ShowPopUp_Completion()
    {
        PlaySound("button");
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.AddL, Get_UIText("Gacha_CompletionBtn"), BodyOf("template_completion", "Completion_Template"),
            "btn_close", Get_UIText("Btn_Gallery"), button =>
            {
                if (button != PopupCallback.Button1)
                {
                    GC_PopupController.PopupClose(isAll: true);
                    return;
                }
                GlobalData.isGalleryShowSPStill = true;
                SceneLoadManager.Instance?.LoadScene(SceneName.Gallery);
            }, PopupCloseMode.Manual);
        Completion_Template list = window.TemplateObject!.Get<Completion_Template>()!;
        List<Gacha_CardData> cards = _box.Group_ALLCardList;
        foreach (Gacha_CardData card in cards)
            list.SetTemplate(card.Detail, OwnedOf(card), card.Rank, card.Index);
        list.SetHeaderText(cards.Sum(OwnedOf), cards.Count * CardPictures.PieceCount);
        list.ResetScrollPosition();
    }

    /// <summary>Shows a card of the album in full screen.</summary>
    public void ShowFullView_SpStill(int index)
    {
        if (_stills.Find(still => still.Index == index) is not { } still || Cards.FirstOrDefault(card => card.ID == still.SysName) is not { } card)
            return;
        PlaySound("open");
        SPStill_ViewItem.SetGacha_CardDatas(card, cgFullDisplayCanvas.Open);
    }

    [FromContent]
    public void btn_FullView_click() => CloseFullView();

    private bool CloseFullView()
    {
        if (!cgFullDisplayCanvas.IsOpen)
            return false;
        PlaySound("close");
        cgFullDisplayCanvas.Close(null);
        return true;
    }
}
