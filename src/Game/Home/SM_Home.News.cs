using System.Collections;
using Game.App;
using Game.Backend;

namespace Game.Home;

/// <summary>The news. The people in the lobby do not speak until they were read.</summary>
public sealed partial class SM_Home
{
    private const int All = 1;

    /// <summary>Those that have come so far.</summary>
    public static IReadOnlyList<Row> Dict_NewsList => AWS_APIManager.AWS_APIManagerInstance!.KnownNews;

    private Home_NewsChecker NewsMark => Buttoninfo.Node.Get<Home_NewsChecker>()!;

    /// <summary>Shows them by itself when there is something new, trouble first; else the mark must do.</summary>
    public IEnumerator IEnumerator_GetNews(bool areShown)
    {
        AWS_APIManager backend = AWS_APIManager.AWS_APIManagerInstance!;
        yield return ServerWait.Briefly(backend.IEnumerator_GetNews());
        yield return ServerWait.Briefly(backend.IEnumerator_GetNewsBanner());
        Buttoninfo.Interactable = true;
        yield return Waits.While(() => GC_PopupController.isPopupShowing || Sharing.IsOpen || _fullView.Exists());      // he looks at something else
        if (SceneLoadManager.Instance is { isSceneLoading: true })
            yield break;                                // who has gone on already reads them the next time
        int unread = Home_NewsChecker.CheckReadNews(Dict_NewsList);
        NewsMark.ChangeAttention(unread != 0);
        if (!areShown || unread == 0 || ShowNews(unread, () => GetNewsCallback?.Invoke()) is null)
            GetNewsCallback?.Invoke();
    }

    [FromContent]
    public void btn_info_click()
    {
        SkipAm();
        ShowNews(All, null);
    }

    private PopUp_Common? ShowNews(int tab, Action? closed) => PopUp_News.Open(DicText_MainUI["home_News_Title"], Dict_NewsList, tab, () =>
    {
        if (!this.Exists())
            return;                                     // he has left while they closed
        NewsMark.ChangeAttention(Dict_NewsList);
        closed?.Invoke();
    });
}
