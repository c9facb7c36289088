namespace Game.Story;

public sealed partial class GameMainController
{
    private readonly List<AutoTalkData> _autoTalks = [];

    /// <summary>What has just happened when it is checked whether a talk starts automatically.</summary>
    public enum AutoTalkCheckType
    {
        /// <summary>A close-up was opened.</summary>
        Zoom = 0,

        /// <summary>The player has come to another place.</summary>
        Background = 1,

        /// <summary>A talk has ended, or a close-up was closed.</summary>
        Talk = 2,
    }

    /// <summary>Starts the first talk whose conditions are true. Each is played only once, even if it is listed several times.</summary>
    /// <param name="before">Called before the talk starts, if there is one.</param>
    public bool CheckAutoTalk(AutoTalkCheckType occasion, Action? before = null)
    {
        GameBackgroundController places = SceneManager.BackgroundController;
        foreach (AutoTalkData talk in _autoTalks)
        {
            if (talk.isDone || !talk.IsReady(occasion, places.ActiveBackgroundName, places.ActiveZoomName, SceneManager.SaveController.GetBoolFlag))
                continue;
            foreach (AutoTalkData same in _autoTalks.Where(other => other.TalkTag == talk.TalkTag))
                same.isDone = true;
            before?.Invoke();
            StartTalkWithTag(talk.TalkTag);
            return true;
        }
        return false;
    }

    private void AddAutoTalkFlag(List<string> entries)
    {
        _autoTalks.Clear();
        foreach (string entry in entries)
        {
            if (AutoTalkData.Read(entry) is { } talk)
                _autoTalks.Add(talk);
            else
                Log.Content($"Stage {StageIndex}", $"The automatic talk \"{entry}\" has no \"@\" before its conditions.");
        }
    }
}
