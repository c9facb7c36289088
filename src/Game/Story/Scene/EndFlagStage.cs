using Game.Framework;

namespace Game.Story;

/// <summary>A stage in which the player decides whether to turn a lamp away.</summary>
public abstract class EndFlagStage(string flag) : Component
{
    private const string Announced = "showendingpopup";

    /// <summary>
    /// Called when the script reports the player's choice. If he has read the story to its end, he sees what it does to the lamps. Nothing is saved here: that
    /// happens at the end of the stage.
    /// </summary>
    public void ShowEndingPopup(object? value)
    {
        if (!PPManager.GetBool(PPKey.bool_TrueEnd) || Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SM_StoryGame>() is not { } story)
            return;
        Node popup = Template.Of("Popup_StoryEndFlag").Create(story.SceneObject.Panel_UIFront);
        popup.Stretch();
        DOTw_StoryEndFlag lamps = popup.Get<DOTw_StoryEndFlag>()!;
        lamps.PopupCloseEvent += popup.Destroy;
        lamps.PlayAnimation_EndFlag(flag, value?.ToString().ToBool() == true);
    }

    protected override void OnStart() => NotificationCenter.Instance?.AddObserver(Announced, ShowEndingPopup);

    protected override void OnDestroyed() => NotificationCenter.Instance?.RemoveObserver(Announced, ShowEndingPopup);
}

public sealed class Stage_4_43() : EndFlagStage("save_osoto_4_43");

public sealed class Stage_5_31() : EndFlagStage("save_osoto_5_31");

public sealed class Stage_7_24() : EndFlagStage("save_osoto_7_24");

public sealed class Stage_8_6() : EndFlagStage("save_osoto_8_6");
