using System.Buffers.Binary;
using System.Net.Sockets;

namespace Game.Framework;

/// <summary>One question to a time server. It has a socket of its own, so one that was given up cannot disturb a newer one.</summary>
internal sealed class TimeQuery : IDisposable
{
    private const int NTP_SERVER_PORT = 123;
    private const int NTP_BUFFER_SIZE = 48;
    private const byte NTP_HEADER = 0x0B;

    private static readonly DateTime FirstSecond = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Unspecified);

    private readonly CancellationTokenSource _end = new();

    public TimeQuery(string server) => Answer = Work.Run(() => Ask(server, _end.Token));

    /// <summary>The server's UTC time; null when it did not tell.</summary>
    public Task<DateTime?> Answer { get; }

    /// <summary>The time in a reply: seconds since 1900 and a fraction of one. None in a reply that is too short or tells no time.</summary>
    public static DateTime? Decode(ReadOnlySpan<byte> reply)
    {
        if (reply.Length < NTP_BUFFER_SIZE)
            return null;
        uint seconds = BinaryPrimitives.ReadUInt32BigEndian(reply[40..]);
        uint fraction = BinaryPrimitives.ReadUInt32BigEndian(reply[44..]);
        return seconds == 0 ? null : FirstSecond.AddSeconds(seconds).AddSeconds(fraction / (double)uint.MaxValue);
    }

    public void Dispose() => _end.Cancel();

    private static async Task<DateTime?> Ask(string server, CancellationToken end)
    {
        try
        {
            int colon = server.LastIndexOf(':');
            bool hasPort = colon > 0 && server.IndexOf(':') == colon;
            string host = hasPort ? server[..colon] : server;
            int port = hasPort ? int.Parse(server.AsSpan(colon + 1)) : NTP_SERVER_PORT;
            using var socket = new UdpClient();
            socket.Connect(host, port);                 // answers of anybody else are not taken
            byte[] request = new byte[NTP_BUFFER_SIZE];
            request[0] = NTP_HEADER;
            await socket.SendAsync(request, end).ConfigureAwait(false);
            UdpReceiveResult reply = await socket.ReceiveAsync(end).ConfigureAwait(false);
            return Decode(reply.Buffer);
        }
        catch (Exception exception) when (exception is SocketException or OperationCanceledException or FormatException or ObjectDisposedException or ArgumentException)
        {
            return null;
        }
    }
}
