using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// The system ends the game: at a logout, by Ctrl-C, or with the terminal that it was started from. Nobody can be asked any more, but the last changes still go
/// to the servers. Who ends it a second time does not wait for that.
/// </summary>
public sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] _registrations;
    private volatile bool _hasCome;

    public EndSignals() =>
        _registrations = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, Hear));

    public bool HasCome => _hasCome;

    public void Dispose() => Array.ForEach(_registrations, registration => registration.Dispose());

    private void Hear(PosixSignalContext signal)
    {
        signal.Cancel = !_hasCome;
        _hasCome = true;
    }
}
