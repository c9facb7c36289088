// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using Game.App;

namespace Game.Story;

/// <summary>Somebody in the scene who can be talked to.</summary>
public sealed class CharacterTalkController : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>Set by content: who it is, and a line for each topic.</summary>
    public string Value = "";

    public GameTalkMenuData Dict_TalkData { get; private set; } = [];

    [FromContent]
    public void CharacterClicked() => SceneManager.MainController.ShowTalkMenu(Dict_TalkData);

    protected override void OnCreated() => Dict_TalkData = GameTalkMenuData.Read(Value);
}
