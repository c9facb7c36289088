using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Services;

/// <summary>Sends the time by SNTP, in 48 bytes.</summary>
internal sealed class TimeServer : IDisposable
{
    /// <summary>Its name for <see cref="FaultInjection"/>.</summary>
    public const string Call = "time";

    private const int Size = 48;
    private const int Originate = 24;
    private const int Receive = 32;
    private const int Transmit = 40;
    private const byte Mode = 0b0000_0111;      // the bits of the mode; those above contain the client's version
    private const byte Client = 3;
    private const byte Server = 4;

    private static readonly DateTimeOffset FirstSecond = new(1900, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly Socket _socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly ServerClock _clock;
    private readonly FaultInjection _faults;

    public TimeServer(IPEndPoint place, ServerClock clock, FaultInjection faults)
    {
        _clock = clock;
        _faults = faults;
        _socket.Bind(place);
        _ = Run();
    }

    public string Address => $"{_socket.LocalEndPoint}";

    public void Dispose() => _socket.Dispose();

    private async Task Run()
    {
        byte[] request = new byte[Size];
        while (true)
        {
            try
            {
                SocketReceiveFromResult received = await _socket.ReceiveFromAsync(request, new IPEndPoint(IPAddress.Any, 0)).ConfigureAwait(false);
                if (received.ReceivedBytes == Size && (request[0] & Mode) == Client)       // otherwise two servers would answer each other forever
                    _ = Answer([.. request], (IPEndPoint)received.RemoteEndPoint);
            }
            catch (SocketException exception) when (exception.SocketErrorCode is SocketError.ConnectionReset or SocketError.MessageSize)
            {
                // An earlier client has closed its port before it was answered, or somebody has sent too much data.
            }
            catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
            {
                return;                         // the socket was closed
            }
        }
    }

    private async Task Answer(byte[] packet, IPEndPoint asker)
    {
        Outcome outcome = await _faults.Apply(Call, () => IsFree(asker)).ConfigureAwait(false);
        if (outcome is Outcome.Drop or Outcome.Lose)
            return;
        packet[0] = (byte)(packet[0] & 0b0011_1000 | Server);
        packet[1] = 1;                          // stratum: a primary server
        packet.AsSpan(Transmit, 8).CopyTo(packet.AsSpan(Originate));
        WriteNow(packet.AsSpan(Receive));
        if (outcome == Outcome.Fail)
            packet.AsSpan(Transmit, 8).Clear(); // a time of 0 means that it is unknown
        else
            WriteNow(packet.AsSpan(Transmit));
        try
        {
            await _socket.SendToAsync(packet, asker).ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            // The client is no longer waiting.
        }
    }

    private void WriteNow(Span<byte> to)
    {
        long ticks = (_clock.UtcNow - FirstSecond).Ticks;
        BinaryPrimitives.WriteUInt32BigEndian(to, (uint)(ticks / TimeSpan.TicksPerSecond));
        BinaryPrimitives.WriteUInt32BigEndian(to[4..], (uint)((ticks % TimeSpan.TicksPerSecond << 32) / TimeSpan.TicksPerSecond));
    }

    /// <summary>True if no program uses this port: a client that has given up has closed it.</summary>
    private static bool IsFree(IPEndPoint port)
    {
        try
        {
            using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { ExclusiveAddressUse = true };
            socket.Bind(port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
