namespace Game.MiniGame;

/// <summary>Pays a job that is done.</summary>
public sealed class TimeJobGame_Result : TimeJobGameAbstract
{
}
