using System.Numerics;
using Game.App;

namespace Game.Title;

public sealed partial class SM_Title
{
    /// <summary>The position of the close button, relative to where other popups have it.</summary>
    private static readonly Vector2 MenuCloses = new(328f, 30f);

    /// <summary>Opens the title's menu.</summary>
    [FromContent]
    public void Tap_menuBtn()
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.M, "", Template.Of("Popup_TitleMenu"), "btn_close");
        window.GetTransform_ButtonField.AnchoredPosition += MenuCloses;
    }
}
