// These members work, but the game itself does not call them.

namespace Game.Ui;

public static partial class MyExDOTween
{
    public static float SetDOTimeScale { set => Tween.DurationScale = value; }

    /// <summary>Shows or hides an object by a fade. If it already is in that state, nothing happens and there is no callback.</summary>
    public static void SetActiveAndFade(Node node, bool active, float duration, Action? onComplete = null)
    {
        if (node.Active == active)
            return;
        if (active)
        {
            DOFadeObj(node, 0f, 1f, duration, onComplete);
            node.Active = true;
            return;
        }
        DOFadeObj(node, 1f, 0f, duration, () =>
        {
            node.Active = false;
            onComplete?.Invoke();
        });
    }

    public static Tween DOFadeObj(Node node, float endValue, float duration, Action? onComplete = null) =>
        DOFadeObj(node, null, endValue, duration, includeSpine: false, onComplete);

    public static Tween DOFadeObj(Node node, float fromValue, float endValue, float duration, Action? onComplete = null) =>
        DOFadeObj(node, fromValue, endValue, duration, includeSpine: false, onComplete);

    public static Tween DOFadeObj(Node node, float? fromValue, float endValue, float duration, bool includeSpine, Action? onComplete = null)
    {
        Group group = node.GetOrAdd<Group>();
        group.Alpha = fromValue ?? group.Alpha;
        if (includeSpine)
        {
            foreach (Puppet puppet in node.GetAllBelow<Puppet>())
            {
                puppet.Alpha = fromValue ?? puppet.Alpha;
                DOFadeObj(puppet, endValue, duration);
            }
        }
        return Tween.To(node, () => group.Alpha, value => group.Alpha = value, endValue, duration).OnDone(onComplete);
    }

    public static Tween DOFadeObj(Puppet puppet, float endValue, float duration, Action? onComplete = null) =>
        puppet.FadeTo(endValue, duration).OnDone(onComplete);
}
