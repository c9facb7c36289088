using System.Collections;
using Game.App;
using Game.Ui;

namespace Game.Engagement;

/// <summary>What is in the box, and on its other side what was taken out of it.</summary>
public sealed class PopUp_PresentBox : ExtendedBehaviour
{
    // Set by the template
    public CellList List = null!;
    public Text NumText = null!;
    public Text cautionText = null!;
    public Text NoPresentText = null!;
    public UIButton btnHistory = null!;

    private PopUp_Common puc = null!;
    private List<Present>? PresentList;
    private List<Present>? HistoryList;

    private PresentBoxManager Manager = null!;

    public void Open(PresentBoxManager manager, PopUp_Common window)
    {
        (Manager, puc) = (manager, window);
        SetupPresentList();
    }

    /// <summary>Looks once more what waits: something was taken, or may have come.</summary>
    public void SetupPresentList()
    {
        PresentList = HistoryList = null;
        Run(IEnumerator_ShowPresent());
    }

    private void Fill(List<Present> presents, string emptyText, bool isHistory)
    {
        NoPresentText.Value = emptyText;
        NoPresentText.Node.Active = presents.Count == 0;
        List.Show(presents.Count, (cell, index) => cell.Get<PresentBoxCell>()!.Show(Manager, presents[index], isHistory));
        List.JumpTo(0);
    }

    private IEnumerator IEnumerator_ShowPresent()
    {
        SetView("Presentbox_Popup_Header", "Presentbox_Btn_History", "Presentbox_Popup_Caution", () => Run(IEnumerator_ShowHistory()));
        if (PresentList is null)
        {
            yield return Read(EnumListType.PresentList, rows => PresentList = rows);
            if (PresentList is null)
                yield break;
        }
        NumText.Value = $"{PresentList.Count}／{PresentBoxManager.Most}";
        Fill(PresentList, Manager.GetUIText("Presentbox_Popup_noPresent"), isHistory: false);
        puc.SetBtn_Enable(PopupBtnIndex.Btn1, true);
        puc.SetBtn_Lock(PopupBtnIndex.Btn1, isGreyedOut: PresentList.Count == 0);
    }

    private IEnumerator IEnumerator_ShowHistory()
    {
        SetView("Presentbox_Btn_History", "Presentbox_Btn_NotReceived", "Presentbox_Popup_HistoryCaution", () => Run(IEnumerator_ShowPresent()));
        puc.SetBtn_Enable(PopupBtnIndex.Btn1, false);
        if (HistoryList is null)
        {
            yield return Read(EnumListType.HistoryList, rows => HistoryList = rows);
            if (HistoryList is null)
                yield break;
        }
        NumText.Value = $"{HistoryList.Count}／{PresentBoxManager.Most}";
        Fill(HistoryList, Manager.GetUIText("Presentbox_Popup_noHistory"), isHistory: true);
    }

    private void SetView(string header, string other, string caution, Action showOther)
    {
        puc.SetText_Header(Manager.GetUIText(header));
        btnHistory.RemoveAllListeners();
        btnHistory.Clicked += showOther;
        btnHistory.Node.Part<Text>("Text").Value = Manager.GetUIText(other);
        string most = $"{PresentBoxManager.Most}";
        cautionText.Value = Manager.GetUIText(caution).Replace("::iPresentBoxBulk", most, StringComparison.Ordinal)
            .Replace("::iPresentBoxMax", most, StringComparison.Ordinal).Replace("::iHistoryMax", most, StringComparison.Ordinal);
    }

    /// <summary>There is no answer when the back end has none; its error popup then leads on.</summary>
    private IEnumerator Read(EnumListType type, Action<List<Present>> result)
    {
        using IDisposable taps = Taps.Block();
        ShowConnectingView(show: true, blurOnePlay: false);
        List<Present>? presents = null;
        yield return Manager.IEnumerator_GetPresentList(type, rows => presents = rows);
        ShowConnectingView(show: false, blurOnePlay: false);
        if (presents is not null)
            result(presents);
    }
}
