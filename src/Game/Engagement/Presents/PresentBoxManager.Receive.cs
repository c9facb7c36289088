using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Taking presents out of the box.</summary>
public sealed partial class PresentBoxManager
{
    /// <summary>The saved key for requests whose answer is not known yet.</summary>
    private const string RequestKey = "presents.asked";

    private const float NoticeSeconds = 0.5f;

    private static readonly PerWorld<bool> IsReceiving = new();

    /// <summary>Whether the last request has succeeded, for its caller.</summary>
    private static readonly PerWorld<bool> WasReceived = new();

    private static PresentRequest? OpenRequest => JsonRecord.Read<PresentRequest>(PPManager.GetDeviceText(RequestKey));

    /// <summary>Takes a present, and shows it.</summary>
    public void GetPresent(Present present) => Run(GetOne(present));

    /// <summary>Takes all presents that the player can hold.</summary>
    public void AllGet() => Run(ScAllGet());

    private IEnumerator GetOne(Present present)
    {
        var grant = new PresentGrant();
        if (!grant.Take(present))
        {
            ShowOverPopup("Presentbox_Popup_Over");
            yield break;
        }
        bool? isReceived = null;
        yield return ServerWait.For(Receive(grant.Taken, done => isReceived = done));
        if (isReceived is null)
            yield return Waits.Until(() => isReceived is not null);     // the answer may still come after the player has cancelled
        if (isReceived == true)
            ShowIfOpen(() => ShowGetPopup(present));
        else
            ReportFailure();
    }

    private IEnumerator ScAllGet()
    {
        var grant = new PresentGrant();
        List<Present>? received = null;
        bool? isDone = null;
        yield return ServerWait.For(TakeAll());
        if (isDone is null)
            yield return Waits.Until(() => isDone is not null);
        if (isDone == false)
        {
            ReportFailure();
            yield break;
        }
        if (received is not null)
        {
            ShowIfOpen(() => ShowBulkPopup(received));
            yield return Waits.Seconds(NoticeSeconds);
        }
        if (grant.is_NoGetItem)
            ShowOverPopup(grant.is_Get ? "Presentbox_Popup_OverBulk" : "Presentbox_Popup_Over");

        IEnumerator TakeAll()
        {
            List<Present>? waiting = null;
            yield return IEnumerator_GetPresentListForAllGet(presents => waiting = presents);
            waiting?.ForEach(present => grant.Take(present));
            bool isReceived = waiting is not null;
            if (grant.is_Get)
                yield return Receive(grant.Taken, done => isReceived = done);
            if (grant.is_Get && isReceived)
                yield return GetBulkPresentList(grant.Taken, presents => received = presents ?? grant.Taken);
            isDone = isReceived;
        }
    }

    /// <summary>Shows the result, unless the player has closed the box meanwhile.</summary>
    private void ShowIfOpen(Action show)
    {
        if (List_PopUp_PresentBox.Exists())
            show();
    }

    /// <summary>Reports a failure, and then tries once more in the background: the server may have done it, and only the answer was lost.</summary>
    private void ReportFailure() => ShowIfOpen(() => Backend?.ShowErrorPopup("ConnectionErr", () => Run(TryOnceMore())));

    private IEnumerator TryOnceMore()
    {
        List<Present> requested = OpenRequest?.Presents ?? [];
        bool isDone = false;
        yield return FinishReceiving(success => isDone = success);
        if (isDone && requested.Count > 0)
            ShowIfOpen(() => ShowBulkPopup(requested));
        else
            ReloadOpenBox();
    }

    private static IEnumerator IEnumerator_GetPresentListForAllGet(Action<List<Present>?> result) => Read(areReceived: false, ids: null, result);

    /// <summary>Loads the list of the presents that were just taken.</summary>
    private static IEnumerator GetBulkPresentList(List<Present> taken, Action<List<Present>?> result) => Read(areReceived: true, AllGetID(taken), result);

    private static string AllGetID(List<Present> presents) => string.Join(',', presents.Select(present => present.Id));

    /// <summary>Marks the presents as taken on the back end, and then gives them to the player. Earlier unfinished requests are completed first.</summary>
    private static IEnumerator Receive(List<Present> presents, Action<bool> result)
    {
        List<Present> before = OpenRequest?.Presents ?? [];
        yield return FinishReceiving(isDone => before = isDone ? before : []);
        presents = presents.FindAll(present => !before.Exists(other => other.Id == present.Id));
        if (presents.Count == 0)
        {
            result(true);
        }
        else if (OpenRequest is null)
        {
            PPManager.SetDeviceText(RequestKey, JsonRecord.Write(new PresentRequest { Name = $"{Guid.NewGuid():N}", Presents = presents }));
            PPManager.SAVE();
            yield return FinishReceiving(result);
        }
        else
        {
            result(false);                              // the result of the earlier request is still unknown
        }
    }

    /// <summary>Completes an unfinished request, even from before a restart. Only a definite refusal ends it without the presents.</summary>
    private static IEnumerator FinishReceiving(Action<bool>? result = null)
    {
        while (IsReceiving.Value)
            yield return null;
        if (OpenRequest is not { } request || Backend is not { } backend)
        {
            result?.Invoke(WasReceived.Value);
            yield break;
        }
        IsReceiving.Value = true;
        try
        {
            bool isMarked = false;
            yield return backend.IEnumerator_UpdatePresentRecieveMulti(AllGetID(request.Presents), done => isMarked = done, request.Name);
            if (isMarked)
            {
                PPManager.TogetherForGood(() =>
                {
                    request.Presents.ForEach(PresentGrant.Give);
                    PPManager.RemoveDeviceTexts(RequestKey);
                });
                PPManager.RaiseReplaced();
                AppScene.HeaderMng?.RefreshHeader_Stores();
            }
            else if (backend.IsRefused)
            {
                PPManager.RemoveDeviceTexts(RequestKey);
            }
            WasReceived.Value = isMarked;
            result?.Invoke(isMarked);
        }
        finally
        {
            IsReceiving.Value = false;
        }
    }

    private sealed class PresentRequest
    {
        public string Name = "";
        public List<Present> Presents = [];
    }
}
