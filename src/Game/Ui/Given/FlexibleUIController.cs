// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Ui;

public sealed partial class FlexibleUIController
{
    /// <summary>
    /// For an element that was created later. It is positioned the next time that the panel's size is requested or <see cref="UpdateAspect"/> is called.
    /// </summary>
    public void AddUpdateList(FlexibleUIObject element) => _addedLater.Add(element);

    public void RemoveUpdateList() => _addedLater.Clear();

    /// <summary>Calls back with the panel's size, now and whenever the elements are repositioned.</summary>
    public void AddAspectChangeEvent(Action<Vector2> changed)
    {
        _changed += changed;
        PlaceElements();
    }

    public void RemoveAspectChangeEvent() => _changed = null;
}
