using System.Collections;
using Game.App;
using Game.Backend;

namespace Game.Home;

/// <summary>The news. Nobody in the lobby speaks until the player has closed them.</summary>
public sealed partial class SM_Home
{
    private const int All = 1;

    /// <summary>The news items that have been received.</summary>
    public static IReadOnlyList<Row> Dict_NewsList => AWS_APIManager.AWS_APIManagerInstance!.KnownNews;

    private Home_NewsChecker NewsMark => Buttoninfo.Node.Get<Home_NewsChecker>()!;

    /// <summary>Opens the news automatically if there is anything new, problems first.</summary>
    public IEnumerator IEnumerator_GetNews()
    {
        AWS_APIManager backend = AWS_APIManager.AWS_APIManagerInstance!;
        yield return ServerWait.Briefly(backend.IEnumerator_GetNews());
        yield return ServerWait.Briefly(backend.IEnumerator_GetNewsBanner());
        Buttoninfo.Interactable = true;
        yield return Waits.While(() => GC_PopupController.isPopupShowing || Sharing.IsOpen || _fullView.Exists());      // the player is looking at something else
        if (SceneLoadManager.Instance is { isSceneLoading: true })
            yield break;                                // a player who has moved on will read them next time
        int unread = Home_NewsChecker.CheckReadNews(Dict_NewsList);
        NewsMark.ChangeAttention(unread != 0);
        if (unread == 0 || ShowNews(unread, () => GetNewsCallback?.Invoke()) is null)
            GetNewsCallback?.Invoke();
    }

    [FromContent]
    public void btn_info_click()
    {
        SkipAm();
        ShowNews(All, null);
    }

    private PopUp_Common? ShowNews(int tab, Action? closed) => PopUp_News.Open(Dict_NewsList, tab, () =>
    {
        if (!this.Exists() || SceneLoadManager.Instance is { isSceneLoading: true })
            return;                                     // the player leaves the lobby
        NewsMark.ChangeAttention(Dict_NewsList);
        closed?.Invoke();
    });
}
