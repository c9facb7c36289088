namespace Game.MiniGame;

/// <summary>One cabin at ten ranks. In the last one a garland sways, and its dead lantern flickers now and then.</summary>
public sealed class GA_myroom_1_10 : GA_myroom
{
    private const int FirstWithChair = 6;

    // Set by the template: they hide who walks behind them
    public Node Sheet = null!;
    public Node Chair = null!;

    private string _number = "01";

    protected override string Rest => $"room_{_number}";

    public override void Spine_SetSkin(string name)
    {
        _number = name;
        bool isChair = MiniGameEx.NumberOf(name, MiniGameEx.Room) >= FirstWithChair;
        Chair.Active = isChair;
        Sheet.Active = !isChair;
        BeginRest();
    }

    public override void PlayAnimation()
    {
        if (_number == "10")
            SkAnima_myroom.Play(_number, track: 1, loops: true, mixSeconds: 0f);
    }
}
