// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

/// <summary>A list with a current index that moves forwards and backwards. At the ends it either wraps round or stops.</summary>
public sealed class NavigationList<T> : List<T>
{
    private int _currentIndex;

    /// <summary>Called with the current element after <see cref="CurrentIndex"/> has been set.</summary>
    public Action<T>? ValueChangeDelegate { get; set; }

    public bool LoopInfinite { get; set; } = true;

    public int CurrentIndex
    {
        get
        {
            int last = Math.Max(0, Count - 1);
            if (_currentIndex > last)
                _currentIndex = LoopInfinite ? 0 : last;
            else if (_currentIndex < 0)
                _currentIndex = LoopInfinite ? last : 0;
            return _currentIndex;
        }
        set
        {
            _currentIndex = value;
            ValueChangeDelegate?.Invoke(Current);
        }
    }

    public T Current => this[CurrentIndex];

    /// <summary>Reading this property moves the index.</summary>
    public T MoveNext
    {
        get
        {
            _currentIndex++;
            return Current;
        }
    }

    /// <inheritdoc cref="MoveNext"/>
    public T MovePrevious
    {
        get
        {
            _currentIndex--;
            return Current;
        }
    }
}
