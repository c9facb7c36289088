using System.Net;

namespace Services;

/// <summary>The settings with which the servers are started.</summary>
public sealed record ServerOptions
{
    /// <summary>The folder in which the servers store the players' rows and their API keys; if it is empty, everything stays in memory.</summary>
    public string Data { get; init; } = "";

    /// <summary>The files of the content host: version lists, maintenance files, published sheets, news.</summary>
    public string Files { get; init; } = "";

    /// <summary>The bundles of the bundle host, with their list.</summary>
    public string Bundles { get; init; } = "";

    /// <summary>The port of the web servers; the time server uses the next one. 0 selects free ports.</summary>
    public int Port { get; init; }

    /// <summary>The address at which they listen: only on this machine, or its address in a network.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>The game's clock. The servers use its date, even when a play changes it, and its time for delayed answers.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Called for internal errors of the servers, on any thread.</summary>
    public Action<Exception> Failed { get; init; } = exception => Console.Error.WriteLine(exception);
}
