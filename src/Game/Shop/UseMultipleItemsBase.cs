using Game.App;
using Game.Ui;

namespace Game.Shop;

/// <summary>A number with four buttons: one more, the maximum, one fewer, none.</summary>
public abstract class UseMultipleItemsBase : ExtendedBehaviour
{
    /// <summary>The values of the buttons.</summary>
    protected const int One = 1;
    protected const int Most = 10;

    // Set by the template
    public AppItemIcon Icon = null!;

    protected Text ValueText { get; private set; } = null!;

    protected UIButton uibtn_plusOne { get; private set; } = null!;

    protected UIButton uibtn_plusMax { get; private set; } = null!;

    protected UIButton uibtn_minusOne { get; private set; } = null!;

    protected UIButton uibtn_minusMax { get; private set; } = null!;

    /// <summary>Handles the buttons, depending on what the popup is used for.</summary>
    protected Action<int>? Step { get; set; }

    [FromContent]
    public void Btn_Event_Click(int number) => Step?.Invoke(number);

    /// <summary>There is one row of buttons for items, and one for time.</summary>
    public void SetUI(bool isTime)
    {
        Node.Part("Buttuns_Time").Active = isTime;
        Node.Part("Buttuns").Active = !isTime;
        Node row = Node.Part(isTime ? "Buttuns_Time" : "Buttuns");
        ValueText = row.Part<Text>("Text_Value/Text");
        uibtn_plusOne = row.Part<UIButton>("btn_plusOne");
        uibtn_plusMax = row.Part<UIButton>("btn_plusMax");
        uibtn_minusOne = row.Part<UIButton>("btn_minusOne");
        uibtn_minusMax = row.Part<UIButton>("btn_minusMax");
    }

    protected void ShowButtons(bool canHaveMore, bool canHaveFewer)
    {
        uibtn_minusOne.GreyedOut(!canHaveFewer);
        uibtn_minusMax.GreyedOut(!canHaveFewer);
        uibtn_plusOne.GreyedOut(!canHaveMore);
        uibtn_plusMax.GreyedOut(!canHaveMore);
    }
}
