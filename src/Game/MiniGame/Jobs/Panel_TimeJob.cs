using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>The board of the jobs, which also leads to the finds and the scenes.</summary>
public sealed class Panel_TimeJob : TimeJobGameAbstract
{
    // Set by the template
    public TimeJobGame_Archive GC_Archive = null!;
    public TimeJobGame_Collection GC_Collection = null!;
    public Node Attention_Archive = null!;

    [FromContent]
    public void Btn_Archive_Click()
    {
        EnabledTarget(false);
        if (GlobalData.Archive_ShowJobSpot == JobSpot.none)
            GlobalData.Archive_SelectSpotIndex = 0;
        GC_Archive.Create_ArchiveList();
        Open(HeaderManager.HeaderTitle.archive, () =>
        {
            GlobalData.Archive_ShowJobSpot = JobSpot.none;
            GlobalData.Archive_SelectSpotIndex = 0;
            GC_Archive.HideArchiveList();
        });
    }

    [FromContent]
    public void Btn_Collection_Click()
    {
        EnabledTarget(false);
        GC_Collection.ShowCollectionList();
        Open(HeaderManager.HeaderTitle.collection, GC_Collection.HideCollectionList);
    }

    /// <summary>Returns to the cabin.</summary>
    [FromContent]
    public void Btn_Door_Click() => SceneManager.SelectMiniGameMode(MiniGameMode.TapJob);

    public void EnabledTarget(bool isEnabled)
    {
        if (isEnabled)
            GC_TimeJobMainMng.GC_SelectSpot.OnEnableEvent();
        else
            GC_TimeJobMainMng.GC_SelectSpot.OnDisableEvent();
    }

    /// <summary>Marks that there is an unread scene.</summary>
    public void Attention_archive() => Attention_Archive.Active = SM_MiniGameEx.Spots.Any(HasNews);

    internal static bool HasNews(JobSpot spot) =>
        PPManager.GetJson<json_TimeJob_SpotData>(PPKey.json_TimeJob_SpotData(SM_MiniGameEx.ToStringFromEnum(spot)))?.Archive.Contains('1') == true;

    private void Open(HeaderManager.HeaderTitle title, Action close)
    {
        if (AppScene.HeaderMng is not { } header)
            return;
        header.SetHeaderTitle(title);
        header.AddBackAction = () =>
        {
            header.AddBackAction = null;
            close();
            EnabledTarget(true);
        };
    }
}
