namespace Engine;

/// <summary>All tweens of the game, updated once per frame in the order in which they were made. Parts of a sequence can only be found through it.</summary>
internal sealed class Tweens
{
    private readonly List<Tween> _all = [];

    public void Add(Tween tween) => _all.Add(tween);

    public bool Any(Func<Tween, bool> condition)
    {
        foreach (Tween tween in _all)
        {
            if (!tween.IsGone && !tween.IsPart && condition(tween))
                return true;
        }
        return false;
    }

    public void Kill(Func<Tween, bool> condition)
    {
        for (int i = 0; i < _all.Count; i++)            // a call at the end of one may start another
        {
            if (!_all[i].IsGone && !_all[i].IsPart && condition(_all[i]))
                _all[i].Kill();
        }
    }

    public void Step(float delta, float unscaledDelta)
    {
        int count = _all.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            Tween tween = _all[i];
            try
            {
                tween.Step(delta, unscaledDelta);
            }
            catch (Exception exception)
            {
                Log.Error(exception, $"Updating {tween}");
                tween.Kill();
            }
            if (!tween.IsGone && !tween.IsPart)
                _all[kept++] = tween;
        }
        _all.RemoveRange(kept, count - kept);
    }
}
