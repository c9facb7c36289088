using System.Numerics;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Home;

/// <summary>The body of the help popup: questions that expand to show their answers.</summary>
public sealed partial class Popup_Help : Component
{
    private const float LayoutSeconds = 0.3f;
    private const string Tag = "apphelp";
    private const string Sheet = "AppHelp_Data";
    private const string Detail = "HelpDetail";
    private const string Space = "HelpDetail_Space";

    // Set by the template
    public ScrollView ScrollRect = null!;
    public Node ScrollContent = null!;
    public Template goHelpCell = null!;
    public Template goHelpCellText = null!;

    private List<HelpData> _questions = [];

    protected override void OnStart() => TextLoader.Caches(Tag, Sheet, () =>
    {
        if (this.Exists())
            ShowHelp();
    });

    private void ShowHelp()
    {
        _questions = TextLoader.Load<HelpData>(Tag, Sheet);
        foreach (HelpData help in _questions)
        {
            Node row = goHelpCell.Create(ScrollContent);
            row.Part<Text>("Title/Base/TitleText").Value = help.Title.BreakLineReplacement();
            row.GetBelow<AccordionEvent>()!.AddCustomEvent += isOpen =>
            {
                if (isOpen)
                    ShowHelp(row, help);
                else
                    HideHelp(row);
            };
        }
        Tween.Call(Node, LayoutSeconds, SetDefault);
    }

    private void ShowHelp(Node row, HelpData help)
    {
        row.Part(Space).Active = true;
        goHelpCellText.Create(row.Part(Detail)).Get<Text>()!.Value = help.Content.BreakLineReplacement();
        row.Part(Detail).Active = true;
    }

    private static void HideHelp(Node row)
    {
        row.Part(Space).Active = false;
        row.Part(Detail).Active = false;
        row.Part(Detail).DestroyChildren();
    }

    /// <summary>Called when the layout is finished: scrolls to the top and enables scrolling.</summary>
    private void SetDefault()
    {
        ScrollRect.Enabled = true;
        ScrollRect.Position = Vector2.Zero;
    }

    private sealed class HelpData
    {
        public string Title { get; set; } = "";

        public string Content { get; set; } = "";
    }
}
