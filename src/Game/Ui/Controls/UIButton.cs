using System.Collections;
using System.Numerics;

namespace Game.Ui;

/// <summary>The standard button of all screens: with a sound, vibration, repeated clicks while it is held, and a look for when it is locked.</summary>
public partial class UIButton : ButtonElastic
{
    private const float RepeatAfterSeconds = 1f;

    public enumButtonType ButtonType;
    public enumVibeType VibeType;

    /// <summary>A path that replaces <see cref="mSoundName"/>.</summary>
    public string oSoundName = "";
    public SoundName mSoundName = SoundName.button;

    /// <summary>If true, it also accepts fingers other than the first.</summary>
    public bool MultiTap;

    /// <summary>Ignores the second click of a double click. For buttons where it would undo what the first one has done.</summary>
    public bool IgnoresSecondClick;

    /// <summary>A frame behind the button while it is selected.</summary>
    public Template? OnSelectViewObj;
    public bool SizeFitSelectionObject;
    public Vector2 SizeFitPadding;

    private Node? _selection;
    private bool _isHeld;

    public enum enumButtonType
    {
        OnClick = 0,
        OnPress = 1,
    }

    public enum enumVibeType
    {
        none = 0,
        selection = 1,
        lightimpact = 2,
        mediumimpact = 3,
        heavyimpact = 4,
        rigid = 5,
        soft = 6,
        success = 7,
        warning = 8,
        failure = 9,
    }

    public enum SoundName
    {
        None = 0,
        Custom = 1,
        get = 2,
        ok = 3,
        cancel = 4,
        button = 5,
        start = 6,
        list_in = 7,
        list_out = 8,
    }

    public bool IsGreyedOut { get; set; }

    public override void OnPointerClick(Pointer pointer)
    {
        if (ButtonType == enumButtonType.OnPress || !Accepts(pointer) || IsTweening || !IsInteractable || (IgnoresSecondClick && Input.IsSecondClick))
            return;
        execVibe();
        PlaySound();
        PlayButtonAnimationDown(() => base.OnPointerClick(pointer));
    }

    public override void OnPointerDown(Pointer pointer)
    {
        if (ButtonType == enumButtonType.OnClick)
        {
            if (enButtonAnimation != enumButtonAnimation.EffectA)       // this one blocks taps and would end the press, so it plays on the click
                base.OnPointerDown(pointer);
            return;
        }
        if (!Accepts(pointer))
            return;
        PlaySound();
        if (IsTweening || !IsInteractable)
            return;
        base.OnPointerDown(pointer);
        _isHeld = true;
        Run(IE_PressLoop());
    }

    public override void OnPointerUp(Pointer pointer)
    {
        _isHeld = false;
        base.OnPointerUp(pointer);
    }

    /// <summary>
    /// Dims the button, or restores its colours. Normally this also stops clicks; a dimmed button that still accepts them can tell the player why it is locked.
    /// </summary>
    public void GreyedOut(bool isGreyedOut, bool buttonClickOFF = true, bool includeChild = true, float gray = 0.6f)
    {
        bool isSame = IsGreyedOut == isGreyedOut;
        IsGreyedOut = isGreyedOut;
        Interactable = !(isGreyedOut && buttonClickOFF);
        if (isSame)
            return;
        float factor = isGreyedOut ? gray : 1f / gray;
        ButtonFace? face = Get<ButtonFace>();
        if (face is not null)
            face.IsGrey = isGreyedOut;                  // it has a picture of its own for this
        foreach (Node node in includeChild ? Node.Below() : [Node])
        {
            bool hasOwnLook = face is not null && (node == Node || node == face.Label?.Node);
            if (!hasOwnLook && (!includeChild || !node.Name.Contains("(Clone)", StringComparison.Ordinal)))
                Dim(node, factor);
        }
    }

    public void PlaySound()
    {
        string name = oSoundName != "" ? oSoundName : mSoundName switch
        {
            SoundName.None => "",
            SoundName.list_in => "open",
            SoundName.list_out => "close",
            _ => mSoundName.ToString(),
        };
        if (name != "")
            AudioManager.PlaySound(name);
    }

    public void execVibe()
    {
        if (VibeType != enumVibeType.none)
            Device.Current.Vibrate((Haptic)(VibeType - 1));
    }

    /// <summary>Selects this button for keys and controllers, or deselects it.</summary>
    [FromContent]
    public void SelectedThisButton(bool focus)
    {
        if (MainEventSystem.Instance is { } system)
            system.EventSystem_SelectedObject = focus ? Node : null;
        if (!focus)
        {
            DestroyCreateObj();
            return;
        }
        Interactable = true;
        SelectionObject();
    }

    public void SelectionObject()
    {
        if (OnSelectViewObj is null || _selection.Exists() || !Interactable)
            return;
        _selection = OnSelectViewObj.Create(Node);
        _selection.Index = 0;
        if (!SizeFitSelectionObject)
            return;
        _selection.Stretch();
        _selection.SizeDelta = SizeFitPadding;
    }

    public void DestroyCreateObj()
    {
        if (_selection.Exists())
            _selection.Destroy();
        _selection = null;
    }

    /// <summary>Darkens the colours of a node's picture and text, or restores them. If the picture is invisible, both keep their colours.</summary>
    private static void Dim(Node node, float factor)
    {
        foreach (Graphic? graphic in (Graphic?[])[node.Get<Image>(), node.Get<Text>()])
        {
            if (graphic is null)
                continue;
            if (graphic.Alpha <= 0f)
                return;
            graphic.Color = Dimmed(graphic.Color, factor);
            if (graphic is Text { Outline: > 0f } text)
                text.OutlineColor = Dimmed(text.OutlineColor, factor);
        }
    }

    private static Color Dimmed(Color color, float factor) => new(color.R * factor, color.G * factor, color.B * factor, color.A);

    private bool Accepts(Pointer pointer) => MultiTap || pointer.Id == 0;

    private IEnumerator IE_PressLoop()
    {
        yield return Waits.Seconds(RepeatAfterSeconds);
        while (_isHeld)
        {
            Click();
            yield return null;
        }
    }
}
