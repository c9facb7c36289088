namespace Engine;

/// <summary>The machine's own clock.</summary>
public sealed class DeviceTime : TimeProvider, IDateShift
{
    private TimeSpan _shift;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + _shift;

    /// <summary>Only this program sees it: the machine's date stays.</summary>
    public void ShiftDate(TimeSpan by) => _shift += by;
}
