using Game.App;
using Game.Ui;

namespace Game.Title;

/// <summary>The body of the popup before an e-mail to the crew: the details of this machine that it will contain, and a box for the player's consent.</summary>
public sealed class PopUp_Contact_Check : ExtendedBehaviour
{
    // Set by the template
    public Toggle[] toggles = [];
    public UIText _UITextBody = null!;

    private UIButton? _yes;
    private Image? _yesImage;

    public void Init(string text)
    {
        _UITextBody.SetHypertext(text);
        _yes = Node.Parent!.Parent!.Part<UIButton>("Buttons/Button_1");
        _yesImage = _yes.Get<Image>()!;
        _yesImage.Color = GlobalColor.Greyed;
    }

    /// <summary>The button stays enabled: without consent it explains what is missing.</summary>
    [FromContent]
    public void OnToggleChanged()
    {
        PlaySound("button");
        bool isAnyOn = toggles.Any(toggle => toggle.IsOn);
        _yesImage?.Color = isAnyOn ? Color.White : GlobalColor.Greyed;
        if (isAnyOn)
            _yes?.Interactable = true;
    }

    public bool Get_BtnActive() => toggles[0].IsOn;
}
