namespace Game.Ui;

/// <summary>Fades all pictures and particles below its node.</summary>
public sealed class SpriteRendererGroup : NestedFadeGroupBase
{
    public override float AlphaSelf { get; set; } = 1f;

    protected override void Enter(ref DrawScope scope) => scope.Alpha *= AlphaSelf;
}
