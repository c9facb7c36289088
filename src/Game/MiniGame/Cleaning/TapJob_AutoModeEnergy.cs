namespace Game.MiniGame;

/// <summary>The spring of whoever cleans by himself: it runs down while he works, and can be wound up.</summary>
public sealed class TapJob_AutoModeEnergy : TapJobGameAbstract
{
    /// <summary>Seconds that are left.</summary>
    public int AutoModeEnergy { get; private set; } = MiniGameEx.TAPGAME_AUTOMODE_ENERGY_SP;

    public bool isAutoModeEnergy => AutoModeEnergy > 0;

    /// <summary>Shows the spring and lets it run, or hides it.</summary>
    public void Enable_AutoModeUI(bool enable)
    {
    }

    [FromContent]
    public void Btn_AutoMode_Click(bool mode)
    {
    }

    [FromContent]
    public void Btn_Battery_Click()
    {
    }
}
