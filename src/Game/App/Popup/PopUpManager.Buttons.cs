using System.Numerics;
using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>The buttons that a popup template can have.</summary>
public enum PopupBtnIndex
{
    BtnClose = 0,
    Btn1 = 1,
    Btn2 = 2,
    Btn3 = 3,
    BtnTicket = 4,
    ArrowRight = 5,
    ArrowLeft = 6,
    BtnMovieAds = 7,
}

public abstract partial class PopUpManager
{
    private const float Grey = 0.6f;
    private const string CrossPath = "Cross";

    private static readonly (string Path, string Sound)[] Buttons =         // in the order of the buttons' indices
    [
        ("Fields/Buttons/Button_Close", "cancel"),
        ("Fields/Buttons/Button_1", "start"),
        ("Fields/Buttons/Button_2", "start"),
        ("Fields/Buttons/Button_3", "start"),
        ("Fields/Buttons/Button_Ticket", "start"),
        ("Fields/Button_Arrow/right", "tab"),
        ("Fields/Button_Arrow/left", "tab"),
        ("Fields/Buttons/Button_MovieAds", "button"),
    ];

    /// <summary>The button that a tap beside the popup presses; set by the template.</summary>
    public UIButton? uib_BackButton;

    private readonly string[] _buttonSounds = [.. Buttons.Select(button => button.Sound)];

    public bool Button_BackgroundCloseinteractable
    {
        set
        {
            if (uib_BackButton is not null)
                uib_BackButton.Interactable = value;
        }
    }

    public void BackgroundCloseButton_EnableCheck() => Button_BackgroundCloseinteractable = true;

    /// <summary>Shows a button with a label, which may be the key of a common text. An empty label hides the button.</summary>
    public void SetBtn(PopupBtnIndex index, string text, bool interactable = true, string imageName = "", string sound = "")
    {
        GetUIButton(index).GreyedOut(!interactable, true, true, Grey);
        SetBtn_Enable(index, text != "");
        text = Words(text);
        if (text != "" && ButtonNode(index).Find("Text") is { } label)         // arrow buttons have no text
            label.Get<Text>()!.Value = text;
        if (index == PopupBtnIndex.BtnClose && imageName == "")
            imageName = text == Words("btn_ok") || text == Words("btn_yes") ? "button" : "button_lacquer";      // buttons that say yes are red
        SetBtn_ImageChange(index, imageName, sound);
        BackgroundCloseButton_EnableCheck();
    }

    public void SetBtn_ImageChange(PopupBtnIndex index, string imageName = "", string sound = "")
    {
        if (imageName != "")
            ButtonNode(index).Get<UIAtlasImage>()?.SetImage(imageName, setNativeSizeFlg: true);
        if (sound != "")
            SetBtn_Sound(index, sound);
    }

    /// <summary>Greys a button out. A text can replace its label, to tell the player why.</summary>
    public void SetBtn_Lock(PopupBtnIndex index, bool isGreyedOut, bool buttonClickOFF = true, string overlapText = "")
    {
        UIButton button = GetUIButton(index);
        if (overlapText == "")
        {
            button.GreyedOut(isGreyedOut, buttonClickOFF, false, Grey);
            return;
        }
        button.GreyedOut(true, true, true, Grey);
        if (button.Get<ButtonFace>() is { } face)
            face.Label = null;                          // otherwise it would turn this text grey, too
        Text label = Label(index);
        label.Value = overlapText;
        label.Color = new Color(1f, 1f, 0f);
        label.Grey = 0f;
    }

    public void SetBtn_NotActive(PopupBtnIndex index, bool buttonClickOFF = true, string sound = "cancel")
    {
        SetBtn_Sound(index, sound);
        GetUIButton(index).GreyedOut(true, buttonClickOFF, true, Grey);
    }

    public void SetBtn_Active(PopupBtnIndex index, string sound = "start")
    {
        SetBtn_Sound(index, sound);
        GetUIButton(index).GreyedOut(false, true, true, Grey);
    }

    public void SetBtn_Enable(PopupBtnIndex index, bool show)
    {
        ButtonNode(index).Active = show;
        if (index == PopupBtnIndex.BtnClose)
            Show(CrossPath, show);
        FitButtons();
    }

    /// <summary>The sound of a button when it is pressed; empty for none.</summary>
    public void SetBtn_Sound(PopupBtnIndex index, string? sound) => _buttonSounds[(int)index] = sound ?? "";

    public void SetBtn_TextProperties(PopupBtnIndex index, float fontSize, float lineSpacing)
    {
        Text label = Label(index);
        label.FontSize = fontSize;
        label.LineSpacing = lineSpacing;
    }

    public void SetBtn_VibeType(PopupBtnIndex index, UIButton.enumVibeType vibeType = UIButton.enumVibeType.none) => GetUIButton(index).VibeType = vibeType;

    public UIButton GetUIButton(PopupBtnIndex index) => ButtonNode(index).Get<UIButton>()!;

    public void ButtonAll_Hide()
    {
        foreach ((string path, _) in Buttons)
            Show(path, false);
        Show(CrossPath, false);
    }

    /// <summary>Makes the buttons smaller if a small popup has many.</summary>
    private void FitButtons()
    {
        Node row = GetTransform_ButtonField;
        if (row.Get<HorizontalLayout>() is { } layout)
            row.Scale = new Vector2(MathF.Min(1f, row.Size.X / layout.PreferredWidth));
    }

    private static string Words(string text) => GlobalText.Find_Common(text) ?? text;

    private Node ButtonNode(PopupBtnIndex index) => Node.Part(Buttons[(int)index].Path);

    private Text Label(PopupBtnIndex index) => Node.Part<Text>($"{Buttons[(int)index].Path}/Text");
}
