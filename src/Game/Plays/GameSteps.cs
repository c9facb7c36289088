namespace Game.Plays;

/// <summary>Registers the steps of plays that are specific to this game. General ones are in the engine.</summary>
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
