// These members work, but the game itself does not call them.

namespace Game.Ui;

public partial class AnimationManager
{
    public bool AnimationisPlaying => _speed != 0f;

    [FromContent]
    public void AnimationAutoStartStop() => PlayAndStopAm(false);

    public float AnimationTime(string clipName, float scale = 1f) => Find(clipName).Seconds * scale;

    /// <summary>Calls a method of another object by its name.</summary>
    public static void Call_SendMessage(Node? target, string methodName)
    {
        if (target.Exists() && methodName != "" && !target.Send(methodName))
            Log.Content(target.Path, $"nothing here handles the message \"{methodName}\"");
    }
}
