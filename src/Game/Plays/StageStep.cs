using Game.App;
using Game.Framework;
using Game.Story;

namespace Game.Plays;

/// <summary>The step of a play that opens a stage directly, whatever the player's progress. It ends when the stage accepts taps.</summary>
internal static class StageStep
{
    /// <summary>The last tap may still open something else after a moment, for example at the end of a stage.</summary>
    private const double RestSeconds = 1;

    private static SM_StoryGame? Scene => Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SM_StoryGame>();

    public static void AddTo(Steps steps) => steps.Add("stage ID", Play);

    private static IEnumerable<string?> Play(StepLine line)
    {
        for (double since = Clock.UnscaledTime; Clock.UnscaledTime < since + RestSeconds;)
        {
            if (!StandsStill())
                since = Clock.UnscaledTime;
            yield return "another scene is still opening";
        }
        SM_StoryGame? before = Scene;
        SM_GameDebug.PlayStoryAt(line[0]);
        while (!StandsStill() || Scene is not { } scene || scene == before || !scene.IsPlaying)
            yield return $"stage {line[0]} has not started";
    }

    private static bool StandsStill() => SceneLoadManager.Instance?.GetNextSceneName() == SceneName.None && Taps.Enabled;
}
