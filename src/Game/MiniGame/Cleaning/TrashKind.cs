namespace Game.MiniGame;

/// <summary>The three kinds of dirt. The number of a kind is its digit in the save, its name that of its pieces.</summary>
internal static class TrashKind
{
    public const int Paper = 0;
    public const int Letter = 1;
    public const int Gold = 2;

    /// <summary>Number of drawings for each kind.</summary>
    public const int Drawings = 3;

    private static readonly string[] Names = ["trash", "trash_r", "trash_sr"];

    /// <summary>-1 if it is no dirt.</summary>
    public static int Of(string name) => Array.IndexOf(Names, name);

    /// <summary>The reward: experience, and the range of coins.</summary>
    public static (int Exp, int LeastCoins, int MostCoins) Worth(int kind) => kind switch
    {
        Paper => (MiniGameEx.TAPGAME_DROP_EXP_N, MiniGameEx.TAPGAME_DROP_COIN_MIN_N, MiniGameEx.TAPGAME_DROP_COIN_MAX_N),
        Letter => (MiniGameEx.TAPGAME_DROP_EXP_R, MiniGameEx.TAPGAME_DROP_COIN_MIN_R, MiniGameEx.TAPGAME_DROP_COIN_MAX_R),
        Gold => (MiniGameEx.TAPGAME_DROP_EXP_SR, MiniGameEx.TAPGAME_DROP_COIN_MIN_SR, MiniGameEx.TAPGAME_DROP_COIN_MAX_SR),
        _ => default,
    };
}
