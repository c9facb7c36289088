namespace Game.MiniGame;

/// <summary>One cabin at ten ranks. In the last of them somebody lights a lantern that does not burn.</summary>
public sealed class GA_myroom_1_10 : GA_myroom
{
    private string _number = "01";

    public override void Spine_SetSkin(string name)
    {
        _number = name;
        SkAnima_myroom.Play($"room_{name}", loops: true, mixSeconds: 0f);
    }

    public override void PlayAnimation()
    {
        if (_number == "10")
            SkAnima_myroom.Play("10", track: 1, loops: true, mixSeconds: 0f);
    }
}
