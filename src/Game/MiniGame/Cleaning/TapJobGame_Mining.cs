namespace Game.MiniGame;

/// <summary>The box that fills by itself, also while nobody is there.</summary>
public sealed class TapJobGame_Mining : TapJobGameAbstract
{
    [FromContent]
    public void Btn_MiningReward_Click()
    {
    }
}
