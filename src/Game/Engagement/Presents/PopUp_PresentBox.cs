using System.Collections;
using Game.App;
using Game.Backend;
using Game.Ui;

namespace Game.Engagement;

/// <summary>The contents of the present box, and on its other side what was taken out of it.</summary>
public sealed class PopUp_PresentBox : ExtendedBehaviour
{
    // Set by the template
    public CellList LSR = null!;
    public Text NumText = null!;
    public Text cautionText = null!;
    public Text NoPresentText = null!;
    public Text btnHistoryText = null!;

    /// <summary>Shown only on wide screens.</summary>
    public Node Beside = null!;

    public Node GooseBeside = null!;
    public Node GooseInside = null!;

    private PresentBoxManager _manager = null!;
    private PopUp_Common _window = null!;
    private List<Present>? _presents;
    private List<Present>? _history;

    public void Open(PresentBoxManager manager, PopUp_Common window)
    {
        (_manager, _window) = (manager, window);
        OnScreenChanged();
        SetupPresentList();
    }

    /// <summary>Reloads the list.</summary>
    public void SetupPresentList()
    {
        _presents = _history = null;
        Run(ShowList());
    }

    /// <summary>Removes a present that has just been taken, so that it is gone before the reload.</summary>
    public void Remove(Present taken)
    {
        if (_presents?.Remove(taken) == true && _manager.ListType == EnumListType.PresentList)
            ShowPresents(_presents);
    }

    /// <summary>Turns the box over.</summary>
    [FromContent]
    public void btn_history_click()
    {
        _manager.ListType = _manager.ListType == EnumListType.PresentList ? EnumListType.HistoryList : EnumListType.PresentList;
        Run(ShowList());
    }

    protected override void OnScreenChanged() => Beside.Active = FlexibleUIController.isChangePanelSizeDelta;

    private IEnumerator ShowList() => _manager.ListType == EnumListType.PresentList ? IEnumerator_ShowPresent() : IEnumerator_ShowHistory();

    private IEnumerator IEnumerator_ShowPresent()
    {
        SetTexts("Presentbox_Popup_Header", "Presentbox_Btn_History", "Presentbox_Popup_Caution");
        if (_presents is null)
            yield return Read(rows => _presents = rows);
        if (_presents is not null)
            ShowPresents(_presents);
    }

    private void ShowPresents(List<Present> presents)
    {
        Fill(presents, "Presentbox_Popup_noPresent");
        _window.SetBtn_Enable(PopupBtnIndex.Btn1, true);
        _window.SetBtn_Lock(PopupBtnIndex.Btn1, isGreyedOut: presents.Count == 0);
    }

    private IEnumerator IEnumerator_ShowHistory()
    {
        if (_history is null)
            yield return Read(rows => _history = rows);
        if (_history is null)
            yield break;
        SetTexts("Presentbox_Btn_History", "Presentbox_Btn_NotReceived", "Presentbox_Popup_HistoryCaution");
        _window.SetBtn_Enable(PopupBtnIndex.Btn1, false);
        Fill(_history, "Presentbox_Popup_noHistory");
    }

    private void SetTexts(string header, string other, string caution)
    {
        _window.SetText_Header(_manager.GetUIText(header));
        btnHistoryText.Value = _manager.GetUIText(other);
        SetText_CautionText(_manager.GetUIText(caution));
    }

    private void SetText_CautionText(string text) => cautionText.Value = text
        .Replace("::iPresentBoxBulk", $"{PresentBoxManager.GetPresentBoxBulk}", StringComparison.Ordinal)
        .Replace("::iPresentBoxMax", $"{PresentBoxManager.GetPresentBoxMax}", StringComparison.Ordinal)
        .Replace("::iHistoryMax", $"{PresentBoxManager.GetHistoryMax}", StringComparison.Ordinal);

    /// <summary>Loads the list. If that fails, the box closes.</summary>
    private IEnumerator Read(Action<List<Present>> result)
    {
        List<Present>? presents = null;
        bool hasFailed = false;
        yield return ServerWait.For(_manager.IEnumerator_GetPresentList(rows => hasFailed = (presents = rows) is null));
        if (presents is not null)
            result(presents);
        else
            GC_PopupController.PopupClose(isAll: true, () =>
            {
                if (hasFailed)
                    AWS_APIManager.AWS_APIManagerInstance?.ShowErrorPopup("ConnectionErr", customAction: null);
            });
    }

    private void Fill(List<Present> presents, string emptyText)
    {
        NumText.Value = $"{presents.Count}/{PresentBoxManager.Most}";
        NoPresentText.Value = _manager.GetUIText(emptyText);
        NoPresentText.Node.Active = presents.Count == 0;
        GooseInside.Active = presents.Count == 0 && _manager.ListType == EnumListType.PresentList;
        GooseBeside.Active = !GooseInside.Active;
        LSR.Show(presents.Count, (cell, index) => cell.Get<PresentBoxCell>()!.ScrollCellIndex(_manager, presents[index]));
        LSR.JumpTo(0);
    }
}
