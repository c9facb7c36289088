using Game.Framework;
using Game.Story;

namespace Game;

/// <summary>The step of a play that goes straight to a stage, whether the player has come so far or not.</summary>
internal static class StageStep
{
    public static void AddTo(Steps steps) => steps.Add("stage ID", Play);

    private static IEnumerable<string?> Play(StepLine line)
    {
        while (SceneLoadManager.Instance is not { isSceneLoading: false })
            yield return "another scene is still being opened";
        SM_GameDebug.PlayStoryAt(line[0]);
    }
}
