using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Game.Debug;

/// <summary>Puts presents into the player's box, the second one only after the first has arrived.</summary>
public sealed class AppSample_Presentbox : ExtendedBehaviour<SM_AppSamle>
{
    private PresentBoxManager Box => field ??= Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<PresentBoxManager>()!;

    [FromContent]
    public void Sample_CreatePresent() => Create(AppItemKey.appitem_coin, World.Current.Chance.Next(10, 100), () => Create("appitem_gachaticket", 1, () => { }));

    private void Create(string item, int count, Action then) => Box.CreatePresentRecord(enumPresentType.AppItem, item, count, enumPresentReason.Trouble, isCreated =>
    {
        DebugEx.Log($"{item}  _result  :: {isCreated}");
        if (isCreated)
            then();
    });
}
