using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Game.Framework;

/// <summary>One request to a time server. It has its own socket, so that a request that was given up cannot disturb a newer one.</summary>
internal sealed class TimeQuery : IDisposable
{
    private const int NTP_SERVER_PORT = 123;
    private const int NTP_BUFFER_SIZE = 48;
    private const byte NTP_HEADER = 0x0B;

    /// <summary>After this many seconds, in February 2036, the counter starts again at 0: values in its lower half belong to the time after that.</summary>
    private const long Round = 1L << 32;

    private static readonly DateTime FirstSecond = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Unspecified);

    private readonly CancellationTokenSource _end = new();

    public TimeQuery(string server) => Answer = Work.Run(() => Query(server, _end.Token));

    /// <summary>The server's UTC time; null if it did not answer.</summary>
    public Task<DateTime?> Answer { get; }

    /// <summary>The time in a reply: seconds since 1900 and a fraction. Returns null if the reply is too short or contains no time.</summary>
    public static DateTime? Decode(ReadOnlySpan<byte> reply)
    {
        if (reply.Length < NTP_BUFFER_SIZE)
            return null;
        uint seconds = BinaryPrimitives.ReadUInt32BigEndian(reply[40..]);
        uint fraction = BinaryPrimitives.ReadUInt32BigEndian(reply[44..]);
        return seconds == 0 ? null : FirstSecond.AddSeconds(seconds < Round / 2 ? seconds + Round : seconds).AddSeconds(fraction / (double)uint.MaxValue);
    }

    public void Dispose() => _end.Cancel();

    private static async Task<DateTime?> Query(string server, CancellationToken end)
    {
        try
        {
            IPEndPoint address = await Find(server, end).ConfigureAwait(false);
            using var socket = new UdpClient(address.AddressFamily);
            socket.Connect(address);                    // answers from other addresses are ignored
            byte[] request = new byte[NTP_BUFFER_SIZE];
            request[0] = NTP_HEADER;
            await socket.SendAsync(request, end).ConfigureAwait(false);
            UdpReceiveResult reply = await socket.ReceiveAsync(end).ConfigureAwait(false);
            return Decode(reply.Buffer);
        }
        catch (Exception exception) when (exception is SocketException or OperationCanceledException or FormatException or ObjectDisposedException or
            ArgumentException)
        {
            return null;
        }
    }

    /// <summary>A server is an address or a name, with or without a port.</summary>
    private static async Task<IPEndPoint> Find(string server, CancellationToken end)
    {
        if (!IPEndPoint.TryParse(server, out IPEndPoint? found))
        {
            string[] parts = server.Split(':');
            IPAddress[] addresses = await Dns.GetHostAddressesAsync(parts[0], end).ConfigureAwait(false);
            found = new IPEndPoint(addresses[0], parts.Length > 1 ? int.Parse(parts[1]) : 0);
        }
        return found.Port == 0 ? new IPEndPoint(found.Address, NTP_SERVER_PORT) : found;
    }
}
