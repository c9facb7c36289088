namespace Game.Story;

/// <summary>A place that comes to life once, and then stays so.</summary>
public sealed class GA_bg_higannoniwa2 : Component
{
    public Puppet skanime = null!;                      // set by the template

    protected override void OnStart()
    {
        skanime.Told += (_, told) =>
        {
            if (told.Name == "start_end")
                skanime.Play("loop", loops: true);
        };
        skanime.Play("start", loops: false);
    }
}
