using System.Numerics;

namespace Game.Ui;

/// <summary>Positions the elements of a panel depending on the screen's width, and knows the screen's shape.</summary>
public sealed partial class FlexibleUIController : Component
{
    private const float WideRatio = 2f;
    private const float PanleMinWidth = 1920f;
    private const float PanleMaxWidth = 2778f;

    public FlexibleUIObject[] FlexibleUIObjectLists = [];

    private readonly List<FlexibleUIObject> _addedLater = [];
    private Action<Vector2>? _changed;

    /// <summary>Width to height is 1.7 or less.</summary>
    public static bool isScreenTypeiPad => Screen.IsTablet;

    /// <summary>Width to height is 2 or more; panels keep 100 units clear of the sides.</summary>
    public static bool isChangePanelSizeDelta => Screen.Size.X / Screen.Size.Y >= WideRatio;

    /// <summary>From 0, the narrowest layout, to 1, the widest.</summary>
    public float AcpectScalse => Math.Clamp((Node.Size.X - PanleMinWidth) / (PanleMaxWidth - PanleMinWidth), 0f, 1f);

    public void UpdateAspect(FlexibleUIObject element) => element.MoveTo(AcpectScalse);

    protected override void OnStart() => PlaceElements();

    protected override void OnScreenChanged() => PlaceElements();

    private void PlaceElements()
    {
        foreach (FlexibleUIObject element in FlexibleUIObjectLists.Concat(_addedLater))
        {
            if (element.Exists())
                UpdateAspect(element);
        }
        _changed?.Invoke(Node.Size);
    }
}
