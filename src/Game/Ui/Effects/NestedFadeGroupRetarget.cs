namespace Game.Ui;

/// <summary>Copies its visible alpha to a fade group elsewhere in the tree.</summary>
public sealed class NestedFadeGroupRetarget : NestedFadeGroupBase
{
    public NestedFadeGroupBase? Target;

    public override float AlphaSelf { get; set; } = 1f;

    protected override void OnLateUpdate(float delta)
    {
        if (Target.Exists())
            Target.AlphaSelf = AlphaTotal;
    }
}
