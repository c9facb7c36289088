using System.Reflection;

namespace Game.Framework;

/// <summary>Name and version of the game.</summary>
public static class AppInfo
{
    public const string Identifier = "winter.is.not.aboard";
    public const string ProductName = "冬至不在船上";

    private static readonly PerWorld<string> Running = new(() =>
        typeof(AppInfo).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion.Split('+')[0]);

    /// <summary>Two to four numbers, separated by dots.</summary>
    public static string Version { get => Running.Value; set => Running.Value = value; }
}
