// These members work, but the game itself does not call them.

using Game.App;

namespace Game.Story;

/// <summary>A person in the scene to whom the player can talk.</summary>
public sealed class CharacterTalkController : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>Set by content: the person, and a line for each topic.</summary>
    public string Value = "";

    public GameTalkMenuData Dict_TalkData { get; private set; } = [];

    [FromContent]
    public void CharacterClicked() => SceneManager.MainController.ShowTalkMenu(Dict_TalkData);

    protected override void OnCreated() => Dict_TalkData = GameTalkMenuData.Read(Value);
}
