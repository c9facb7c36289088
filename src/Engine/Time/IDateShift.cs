namespace Engine;

/// <summary>A clock whose date can be changed, as a player can change the device's.</summary>
public interface IDateShift
{
    void ShiftDate(TimeSpan by);
}
