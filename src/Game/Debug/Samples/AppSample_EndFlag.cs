using Game.App;
using Game.Story;

namespace Game.Debug;

/// <summary>Records how a stage has ended. The new ending counts once the player has seen its effect on the four lamps.</summary>
public sealed class AppSample_EndFlag : ExtendedBehaviour<SM_AppSamle>
{
    private const string Flag = "save_osoto_4_43";

    [FromContent]
    public void Sample_ShowEndFlagAnim(bool status)
    {
        StageDataManager stages = StageDataManager.Instance!;
        stages.SetEndFlag(Flag, status);
        DOTw_StoryEndFlag lamps = Template.Of("Popup_StoryEndFlag").Create(SceneManager.SceneObject.Panel_UIFront).Get<DOTw_StoryEndFlag>()!;
        lamps.PlayAnimation_EndFlag(Flag, status);
        lamps.PopupCloseEvent += () =>
        {
            stages.EndFlagValue_Swap(Flag);
            lamps.Node.Destroy();
        };
    }
}
