using Game.App;
using Game.Ui;

namespace Game.Debug;

/// <summary>Texts with links, and grey buttons.</summary>
public sealed class AppSamle_UIEx : ExtendedBehaviour<SM_AppSamle>
{
    // Set by the scene file
    public UIText? UIText1;
    public UIText? UIText2;
    public UIButton Pressed = null!;

    /// <summary>Switches a button between grey and normal. It can still be pressed while it is grey, and then tells the player why it does nothing.</summary>
    [FromContent]
    public void MethodList_UIButton()
    {
        Pressed.MultiTap = true;
        Pressed.GreyedOut(!Pressed.IsGreyedOut, buttonClickOFF: false);
    }

    protected override void OnStart()
    {
        UIText1?.Value = "通常のテキスト";
        UIText1?.Set_TextSize(30);
        UIText1?.Set_TextColor(new Color(0.5f, 0.5f, 0.5f));
        UIText1?.Set_TextLineSpacingPxSize(42);
        UIText2?.SetHypertext("テスト[a]URLLLLL<https://winter-is-not-aboard.example/board>[/a]");
    }
}
