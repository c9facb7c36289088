using System.Numerics;

namespace Game.Ui;

/// <summary>Puts the elements of a panel where the screen's width wants them, and tells what shape the screen has.</summary>
public sealed class FlexibleUIController : Component
{
    private const float WideRatio = 2f;
    private const float PanleMinWidth = 1920f;
    private const float PanleMaxWidth = 2778f;

    public FlexibleUIObject[] FlexibleUIObjectLists = [];

    private readonly List<FlexibleUIObject> _addedLater = [];
    private Action<Vector2>? _changed;

    /// <summary>Width to height is 1.7 or less.</summary>
    public static bool isScreenTypeiPad => Screen.IsTablet;

    /// <summary>Width to height is 2 or more; panels stand 100 units clear of the sides.</summary>
    public static bool isChangePanelSizeDelta => Screen.Size.X / Screen.Size.Y >= WideRatio;

    /// <summary>From 0, the narrowest layout, to 1, the widest.</summary>
    public float AcpectScalse => Math.Clamp((Node.Size.X - PanleMinWidth) / (PanleMaxWidth - PanleMinWidth), 0f, 1f);

    public void UpdateAspect(FlexibleUIObject element) => element.MoveTo(AcpectScalse);

    /// <summary>For an element that was made later. It moves when somebody asks for the panel's size, or for <see cref="UpdateAspect"/>.</summary>
    public void AddUpdateList(FlexibleUIObject element) => _addedLater.Add(element);

    public void RemoveUpdateList() => _addedLater.Clear();

    /// <summary>Tells the panel's size, now and whenever the elements are put in their places.</summary>
    public void AddAspectChangeEvent(Action<Vector2> changed)
    {
        _changed += changed;
        PlaceElements();
    }

    public void RemoveAspectChangeEvent() => _changed = null;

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
