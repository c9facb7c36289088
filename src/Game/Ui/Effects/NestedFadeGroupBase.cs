namespace Game.Ui;

/// <summary>Fades something in the world. What is visible is its own alpha, multiplied by that of all groups around it.</summary>
public abstract class NestedFadeGroupBase : Component, IDrawScope
{
    public abstract float AlphaSelf { get; set; }

    /// <summary>If true, the groups around it have no effect.</summary>
    public bool Exclude { get; set; }

    /// <summary>The nearest group around it that is switched on.</summary>
    public SpriteRendererGroup? ParentGroup
    {
        get
        {
            for (Node? node = Node; node is not null; node = node.Parent)
            {
                if (node.Get<SpriteRendererGroup>() is { Enabled: true } group && group != this)
                    return group;
            }
            return null;
        }
    }

    /// <summary>The visible alpha.</summary>
    public float AlphaTotal => Exclude ? AlphaSelf : AlphaSelf * (ParentGroup?.AlphaTotal ?? 1f);

    public Tween DOFade(float endValue, float duration, Action? onComplete = null) =>
        Tween.To(Node, () => AlphaSelf, value => AlphaSelf = value, endValue, duration).OnDone(onComplete);

    public Tween DOFade(float fromValue, float endValue, float duration, Action? onComplete = null)
    {
        AlphaSelf = fromValue;
        return DOFade(endValue, duration, onComplete);
    }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (Exclude)
            scope.Alpha = 1f;
        Enter(ref scope);
    }

    protected virtual void Enter(ref DrawScope scope)
    {
    }
}
