using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// SIGTERM, SIGINT and SIGHUP: a logout, Ctrl-C, or a closed terminal. The player can no longer be asked, but the last changes still go to the servers. A
/// second signal ends the game at once.
/// </summary>
public sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] _registrations;
    private readonly ManualResetEventSlim _isOver = new();
    private volatile bool _hasCome;

    public EndSignals() =>
        _registrations = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, OnSignal));

    public bool HasCome => _hasCome;

    public void Dispose()
    {
        _isOver.Set();
        Array.ForEach(_registrations, registration => registration.Dispose());
    }

    private void OnSignal(PosixSignalContext signal)
    {
        signal.Cancel = !_hasCome;
        _hasCome = true;
        if (signal.Cancel && OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT)
            _isOver.Wait();                             // Windows ends the process as soon as this returns
    }
}
