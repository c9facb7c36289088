namespace Game.App;

/// <summary>Counts whole periods by game time or by the wall clock. It pauses during a change of scene. Its owner must update it once per frame.</summary>
public sealed class EasyTimer(float period, Action<float> lapseInTimeAction, Action<float>? updateAction = null)
{
    private bool _isCounting = true;
    private float _gameTime;
    private double _reference = Clock.RealTime;

    public bool isFlg_UpdateTimeCount
    {
        get => _isCounting;
        set
        {
            if (_isCounting == value)
                return;
            _isCounting = value;
            _reference = Clock.RealTime;                // the pause does not count
        }
    }

    private bool Rests => !_isCounting || SceneLoadManager.Instance is not { isSceneLoading: false };

    public void Update_DeltaTime()
    {
        if (Rests)
            return;
        _gameTime += Clock.Delta;
        int periods = (int)(_gameTime / period);
        if (periods > 0)
        {
            _gameTime -= periods * period;
            lapseInTimeAction(periods * period);
        }
        updateAction?.Invoke(_gameTime);
    }

    /// <summary>Periods that passed while the game was in the background are reported together.</summary>
    public void Update_RealTime()
    {
        if (Rests)
            return;
        double time = Clock.RealTime - _reference;
        int periods = (int)(time / period);
        if (periods > 0)
        {
            _reference += periods * period;
            lapseInTimeAction(periods * period);
        }
        updateAction?.Invoke((float)time);
    }

    public void PlayAction()
    {
        lapseInTimeAction(0f);
        updateAction?.Invoke(0f);
    }

    public void Reset_Time()
    {
        _gameTime = 0f;
        _reference = Clock.RealTime;
    }
}
