using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Presents that are taken out of the box.</summary>
public sealed partial class PresentBoxManager
{
    /// <summary>What the back end was asked for, until its answer is known.</summary>
    private const string AskedFor = "presents.asked";

    private const float NoticeSeconds = 0.5f;

    private static readonly PerWorld<bool> IsReceiving = new();

    private static PresentRequest? OpenRequest => JsonRecord.Read<PresentRequest>(PPManager.GetDeviceText(AskedFor));

    /// <summary>Takes one present, and says what it is.</summary>
    public void GetPresent(Present present) => Run(GetOne(present));

    /// <summary>Takes all that wait, as far as the player can hold them.</summary>
    public void AllGet() => Run(ScAllGet());

    private IEnumerator GetOne(Present present)
    {
        var grant = new PresentGrant();
        if (!grant.Take(present))
        {
            ShowOverPopup("Presentbox_Popup_Over");
            yield break;
        }
        bool isReceived = false;
        using (Taps.Block())
        {
            ShowConnectingView(show: true, blurOnePlay: false);
            yield return Receive(grant.Taken, done => isReceived = done);
            ShowConnectingView(show: false, blurOnePlay: false);
        }
        if (isReceived)
            ShowGetPopup(present);
    }

    private IEnumerator ScAllGet()
    {
        var grant = new PresentGrant();
        List<Present>? received = null;
        using (Taps.Block())
        {
            ShowConnectingView(show: true, blurOnePlay: false);
            yield return IEnumerator_GetPresentListForAllGet(waiting => waiting.ForEach(present => grant.Take(present)));
            if (grant.is_Get)
            {
                bool isReceived = false;
                yield return Receive(grant.Taken, done => isReceived = done);
                if (isReceived)
                    yield return GetBulkPresentList(grant.Taken, presents => received = presents);
            }
            ShowConnectingView(show: false, blurOnePlay: false);
        }
        if (received is not null)
        {
            ShowBulkPopup(received);
            yield return Waits.Seconds(NoticeSeconds);
        }
        if (grant.is_NoGetItem && (received is not null || !grant.is_Get))
            ShowOverPopup(grant.is_Get ? "Presentbox_Popup_OverBulk" : "Presentbox_Popup_Over");
    }

    private static IEnumerator IEnumerator_GetPresentListForAllGet(Action<List<Present>> result) => Read(areReceived: false, ids: null, result);

    /// <summary>What was just taken, as the back end has noted it.</summary>
    private static IEnumerator GetBulkPresentList(List<Present> taken, Action<List<Present>> result) => Read(areReceived: true, AllGetID(taken), result);

    private static string AllGetID(List<Present> presents) => string.Join(',', presents.Select(present => present.Id));

    /// <summary>The back end marks them, and then they are handed over. What was asked for before is settled first.</summary>
    private IEnumerator Receive(List<Present> presents, Action<bool> result)
    {
        List<Present> before = OpenRequest?.Presents ?? [];
        yield return FinishReceiving(showsError: true, isDone => before = isDone ? before : []);
        presents = presents.FindAll(present => !before.Exists(other => other.Id == present.Id));
        if (presents.Count == 0)
        {
            result(true);
        }
        else if (OpenRequest is null)
        {
            PPManager.SetDeviceText(AskedFor, JsonRecord.Write(new PresentRequest { Name = $"{Guid.NewGuid():N}", Presents = presents }));
            PPManager.SAVE();
            yield return FinishReceiving(showsError: true, result);
        }
    }

    /// <summary>Asks for what was begun, also when the game has ended since. Only a clear refusal ends it without the presents.</summary>
    private IEnumerator FinishReceiving(bool showsError, Action<bool>? result = null)
    {
        while (IsReceiving.Value)
            yield return null;
        if (OpenRequest is not { } request || Backend is not { } backend)
            yield break;
        IsReceiving.Value = true;
        try
        {
            bool isMarked = false;
            yield return backend.IEnumerator_UpdatePresentRecieveMulti(AllGetID(request.Presents), done => isMarked = done, request.Name,
                showsError);
            if (isMarked)
            {
                PPManager.TogetherForGood(() =>
                {
                    request.Presents.ForEach(PresentGrant.Give);
                    PPManager.RemoveDeviceTexts(AskedFor);
                });
                PPManager.TellReplaced();
                AppScene.HeaderMng?.RefreshHeader_Stores();
            }
            else if (backend.IsRefused)
            {
                PPManager.RemoveDeviceTexts(AskedFor);
            }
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
