using Game.Framework;

namespace Game.Title;

/// <summary>The title: the ship on the river, and the button that takes the player aboard.</summary>
public sealed class SM_Title : SceneBaseManager
{
    public Text? Version;

    public override void EventsAfterSceneLoadCompletion()
    {
    }

    public override void ActionAfterCSVLoadisComplete()
    {
    }

    /// <summary>Takes the player aboard.</summary>
    [FromContent]
    public void Btn_Start_Click()
    {
        Log.Note("start");
    }

    protected override void OnCreated()
    {
        PPManager.isPauseEs3Save = true;
        if (Version is not null)
            Version.Value = $"Ver:{AppInfo.Version}　ID:{PPManager.GetString(PPKey.string_USER_ID)}";
    }
}
