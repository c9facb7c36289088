using Game.Framework;

namespace Game.Story;

/// <summary>Somebody in the scene who can be talked to.</summary>
public sealed class CharacterTalkController : ExtendedBehaviour<SM_StoryGame>
{
    public GameTalkMenuData Dict_TalkData { get; set; } = [];

    [FromContent]
    public void CharacterClicked() => SceneManager.MainController.ShowTalkMenu(Dict_TalkData);
}
