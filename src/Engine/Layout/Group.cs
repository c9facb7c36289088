namespace Engine;

/// <summary>Fades, greys or disables a whole part of the tree. Nested groups multiply.</summary>
public sealed class Group : Component, IDrawScope
{
    public float Alpha { get; set; } = 1f;

    /// <summary>From 0 (all colours) to 1 (only greys).</summary>
    public float Grey { get; set; }

    /// <summary>False: buttons below it do nothing, but still catch taps.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False: taps pass through everything below it.</summary>
    public bool BlocksTaps { get; set; } = true;

    /// <summary>Ignores the groups around it.</summary>
    public bool IgnoresParents { get; set; }

    /// <summary>Whether all groups around a node let it react to the player.</summary>
    public static bool AllowsInput(Node node)
    {
        for (Group? group = node.GetAbove<Group>(); group is not null; group = group.Node.Parent?.GetAbove<Group>())
        {
            if (!group.Enabled)
                continue;
            if (!group.Interactable)
                return false;
            if (group.IgnoresParents)
                return true;
        }
        return true;
    }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (IgnoresParents)
        {
            scope.Alpha = 1f;
            scope.Grey = 0f;
            scope.TakesTaps = true;
        }
        scope.Alpha *= Alpha;
        scope.Grey = 1f - (1f - scope.Grey) * (1f - Grey);
        scope.TakesTaps &= BlocksTaps;
    }
}
