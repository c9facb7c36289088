using System.Net;
using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>All requests of the tests go to this machine, so the system's proxy is switched off.</summary>
internal static class NoProxy
{
    [ModuleInitializer]
    internal static void Set() => HttpClient.DefaultProxy = new WebProxy();
}
