namespace Game.Debug;

/// <summary>Opens the report as soon as its scene begins.</summary>
public sealed class Startsss : Component
{
    protected override void OnStart() => Template.Of("grid").Create(Tree.Find("Canvas"));
}
