using Game.Framework;

namespace Game.Story;

/// <summary>Pictures over the stage: inserted ones, moving ones, and those that the gallery keeps.</summary>
public sealed class GameStillController : ExtendedBehaviour<SM_StoryGame>
{
    public Node BlackPanel = null!;                 // set by the scene file

    /// <summary>Shows a still; an empty name takes it away.</summary>
    public void InitStill(string name)
    {
    }

    public Node? InitSpine(string name, Action? completion = null)
    {
        completion?.Invoke();
        return null;
    }

    public Node? InitSpine(string name, string startAnimation, Action? completion = null) => InitSpine(name, completion);

    public void AddUnlockStill(string name)
    {
    }

    public void UnlockStill()
    {
    }

    public void ResetView()
    {
    }
}
