using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// SIGTERM, SIGINT and SIGHUP: a logout, Ctrl-C, or a closed terminal. The player can no longer be asked, but the last changes still go to the servers. A
/// second signal ends the game at once.
/// </summary>
public sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] _registrations;
    private volatile bool _hasCome;

    public EndSignals() =>
        _registrations = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, OnSignal));

    public bool HasCome => _hasCome;

    public void Dispose() => Array.ForEach(_registrations, registration => registration.Dispose());

    private void OnSignal(PosixSignalContext signal)
    {
        signal.Cancel = !_hasCome;
        _hasCome = true;
    }
}
