using System.Collections;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.MiniGame;
using Game.Story;

namespace Game;

/// <summary>Connects the features with the layers below them: implements what the app layer needs, and registers the belongings that features store.</summary>
public sealed class Features : Component, IFeatures
{
    private const float CalmSeconds = 1f;

    private static readonly Singleton<Features> One = new();

    public bool IsLobbyOpen => StageDataManager.Instance?.GetStatusOfStage("1_6") == enumStageStatus.Clear;

    public IEnumerator CheckDataLinkageVersion(Action<bool> mayPlay)
    {
        if (AWS_APIManager.AWS_APIManagerInstance is not { } backend)
            yield break;
        backend.CheckDataLinkageVersion();
        yield return new _WaitUntil(() => backend._PlayEnableCheck, () => { }, ServerWait.BriefSeconds);
        mayPlay(backend._PlayEnable);
        while (true)
        {
            yield return Waits.Seconds(CalmSeconds);    // a scene that has just opened may show its own popups, and would close this one
            if (!backend._PlayEnable && Taps.Enabled && AppScene.Popup is { isPopupShowing: false } && SceneLoadManager.Instance is { IsOnTheWay: false })
                mayPlay(false);                         // what he plays from then on would be lost
        }
    }

    public void BeginDay() => MissionManager.CheckDayChanged();

    public void CheckGiftOfDay(Action<bool> callback) => LoginBonusManager.CheckDayChanged(callback);

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        AppScene.Features = this;
        Belongings.Add(new BelongingKind(MiniGameEx.Skin, 1)
        {
            Held = id => MiniGameEx.GetSkinStatus(id) is "" or "0" ? 0 : 1,
            Give = (id, _, _, _) => MiniGameEx.SaveSkinData(id, "1"),
        });
        Belongings.Add(new BelongingKind(MiniGameEx.Room, 1)
        {
            Held = id => MiniGameEx.GetRoomStatus(id) is "" or "0" ? 0 : 1,
            Give = (id, _, _, _) => MiniGameEx.SaveRoomData(id, "1"),
        });
    }
}
