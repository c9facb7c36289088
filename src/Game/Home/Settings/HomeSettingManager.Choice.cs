namespace Game.Home;

/// <summary>What the player has selected in the popup but not confirmed yet; -1 for nothing.</summary>
public sealed partial class HomeSettingManager
{
    private const int Nothing = -1;

    public int HomeCharacterFirstIndex { get; private set; } = Nothing;

    public int HomeCharacterSecondIndex { get; private set; } = Nothing;

    public int HomeBackgroundIndex { get; private set; } = Nothing;

    public int HomeBGMIndex { get; private set; } = Nothing;

    /// <summary>The track that is being previewed.</summary>
    public int HomeBGM_DemoPlayIndex { get; private set; } = Nothing;

    public void SetHomeCharacterFirstIndex(int index) => HomeCharacterFirstIndex = index;

    public void InitHomeCharacterFirstIndex() => HomeCharacterFirstIndex = Nothing;

    public void SetHomeCharacterSecondIndex(int index) => HomeCharacterSecondIndex = index;

    public void InitHomeCharacterSecondIndex() => HomeCharacterSecondIndex = Nothing;

    public void SetHomeBackgroundIndex(int index) => HomeBackgroundIndex = index;

    public void InitHomeBackgroundIndex() => HomeBackgroundIndex = Nothing;

    public void SetHomeBGMIndex(int index) => HomeBGMIndex = index;

    public void InitHomeBGMIndex() => HomeBGMIndex = Nothing;

    public void SetHomeBGM_DemoPlayIndex(int index) => HomeBGM_DemoPlayIndex = index;

    public void InitHomeBGM_DemoPlayIndex() => HomeBGM_DemoPlayIndex = Nothing;

    public void InitAllTemporaryNum()
    {
        InitHomeCharacterFirstIndex();
        InitHomeCharacterSecondIndex();
        InitHomeBackgroundIndex();
        InitHomeBGMIndex();
        InitHomeBGM_DemoPlayIndex();
    }
}
