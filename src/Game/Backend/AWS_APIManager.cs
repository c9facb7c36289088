using Game.Framework;

namespace Game.Backend;

/// <summary>Everything that the game says to its back end.</summary>
public sealed partial class AWS_APIManager : ExtendedBehaviour
{
    private static readonly Only<AWS_APIManager> One = new();

    public static AWS_APIManager? AWS_APIManagerInstance => One.Instance;

    /// <summary>False for the rest of the run once another device has taken the save over.</summary>
    public bool _PlayEnable { get; private set; } = true;

    /// <summary>One comparison has been finished.</summary>
    public bool _PlayEnableCheck { get; private set; }

    public void CheckDataLinkageVersion() => _PlayEnableCheck = true;

    protected override void OnCreated() => One.Claim(this);
}
