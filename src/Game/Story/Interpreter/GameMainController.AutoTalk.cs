namespace Game.Story;

public sealed partial class GameMainController
{
    private readonly List<AutoTalkData> _autoTalks = [];

    /// <summary>What has just happened when it is asked whether somebody speaks by himself.</summary>
    public enum AutoTalkCheckType
    {
        /// <summary>The player looks closely at something.</summary>
        Zoom = 0,

        /// <summary>He has come to another place.</summary>
        Background = 1,

        /// <summary>A talk is over.</summary>
        Talk = 2,
    }

    /// <summary>Starts the first talk whose moment has come. Each comes once, under however many conditions it is listed.</summary>
    /// <param name="before">What is still to be done when there is one.</param>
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
