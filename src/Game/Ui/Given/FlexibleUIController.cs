// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Ui;

public sealed partial class FlexibleUIController
{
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
}
