namespace Game.Story;

/// <summary>A backdrop that plays its beginning once, then loops.</summary>
public sealed class GA_bg_higannoniwa2 : Component
{
    public Puppet skanime = null!;                      // set by the template

    protected override void OnStart()
    {
        skanime.EventFired += (_, fired) =>
        {
            if (fired.Name == "start_end")
                skanime.Play("loop", loops: true);
        };
        skanime.Play("start", loops: false);
    }
}
