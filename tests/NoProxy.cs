using System.Net;
using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>All that a test asks runs on this machine, where the system's proxy does not look.</summary>
internal static class NoProxy
{
    [ModuleInitializer]
    internal static void Set() => HttpClient.DefaultProxy = new WebProxy();
}
