using Game.App;

namespace Game.Story;

/// <summary>Tells where more story keys can be had.</summary>
public sealed class PopUp_StoryKey_plus : ExtendedBehaviour;
