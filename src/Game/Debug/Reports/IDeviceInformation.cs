using System.Globalization;
using System.Runtime.InteropServices;

namespace Game.Debug;

/// <summary>What a report says about the machine on which the error occurred.</summary>
public interface IDeviceInformation
{
    IEnumerable<string> Lines { get; }
}

/// <summary>What is known on every operating system.</summary>
public sealed class ThisMachine : IDeviceInformation
{
    private const long Megabyte = 1 << 20;

    public IEnumerable<string> Lines =>
    [
        $"device: {RuntimeInformation.RuntimeIdentifier} Memory:{(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte).ToString(CultureInfo.InvariantCulture)}",
        $"os: {RuntimeInformation.OSDescription}",
        $"graphics: {Device.Current.Graphics}",
        $"processor: {RuntimeInformation.ProcessArchitecture} core: {Environment.ProcessorCount.ToString(CultureInfo.InvariantCulture)}",
        string.Create(CultureInfo.InvariantCulture, $"window: {Screen.PictureInWindow.Width:F0}x{Screen.PictureInWindow.Height:F0}"),
    ];
}
