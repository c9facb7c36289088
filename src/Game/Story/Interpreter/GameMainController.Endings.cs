using Game.App;

namespace Game.Story;

public sealed partial class GameMainController
{
    /// <summary>Opens a popup for writers, with a button for each end of the stage.</summary>
    public void SkipToEnd()
    {
        bool hasOpenEnd = StageIndex.StartsWith("ed", StringComparison.OrdinalIgnoreCase) || StageIndex.StartsWith("Profile", StringComparison.Ordinal);
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, "Skip To Ending", Template.Of("StoryUI/Endings"), "btn_close");
        Node body = window.TemplateObject!;
        Node pattern = body.Part("List/Content/End");
        body.Part<Text>("Text").Value = hasOpenEnd ? "go go go" : "please choose one!!!";
        foreach ((string label, List<GameCSVData> rows) in hasOpenEnd ? OpenEnds() : NamedEnds())
        {
            Node button = pattern.Copy(pattern.Parent);
            button.Active = true;
            button.Part<Text>("Text").Value = label;
            button.Get<Button>()!.Clicked += () => EndWith(rows);
        }
    }

    private IEnumerable<(string Label, List<GameCSVData> Rows)> OpenEnds() =>
        _blocks.Values.Where(rows => rows[^1].NextTagType == enumTextNextType.None).Select(rows => ("OK", rows));

    private IEnumerable<(string Label, List<GameCSVData> Rows)> NamedEnds() =>
        _blocks.Values
            .Where(rows => rows[^1].NextTagType is enumTextNextType.StageEnd or enumTextNextType.GameOver)
            .DistinctBy(rows => rows[^1].Index_NextTag)
            .Select(rows => (rows[^1].Index_NextTag, rows));

    private void EndWith(List<GameCSVData> rows)
    {
        GC_PopupController.PopupClose(isAll: true);
        LoadTalkingCSVData(rows);
        _rowIndex = rows.Count - 1;
        EndGame(EndGameType.Normal);
    }
}
