namespace Game.Plays;

/// <summary>The steps of plays that know this game. Those that any game could use are the engine's.</summary>
internal static class GameSteps
{
    public static void AddTo(Steps steps)
    {
        SaveStep.AddTo(steps);
        PlaceStep.AddTo(steps);
        SpotStep.AddTo(steps);
        ReadStep.AddTo(steps);
        StageStep.AddTo(steps);
        GoStep.AddTo(steps);
        SweepStep.AddTo(steps);
        DrawStep.AddTo(steps);
    }
}
