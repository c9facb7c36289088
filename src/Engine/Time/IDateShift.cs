namespace Engine;

/// <summary>A clock whose date can be turned, as a player can turn that of the device.</summary>
public interface IDateShift
{
    void ShiftDate(TimeSpan by);
}
