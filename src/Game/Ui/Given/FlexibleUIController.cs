// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Ui;

public sealed partial class FlexibleUIController
{
    /// <summary>
    /// For an element that was created later. It is positioned when the screen changes next, or by <see cref="AddAspectChangeEvent"/> or <see
    /// cref="UpdateAspect"/>.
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
