using Game.Framework;

namespace Game;

/// <summary>What <c>--set NAME=VALUE</c> can change for one run.</summary>
internal static class RunSettings
{
    private static readonly Dictionary<string, Action<string>> Known = new(StringComparer.OrdinalIgnoreCase)
    {
        ["LoadingRegion"] = value => GlobalGameSetting.LoadingRegion = Region(value),
        ["DeviceMarks"] = value => Device.Current.Requested += value.ToBool() ? request => AppScene.instance?.ShowOverflowNotice(request) : null,
        ["Servers"] = file => Addresses = AddressesIn(file),
        ["TableApi"] = value => Addresses = Addresses with { TableApi = value },
        ["KeyValueApi"] = value => Addresses = Addresses with { KeyValueApi = value },
        ["ApiKey"] = value => Addresses = Addresses with { ApiKey = value },
        ["KeyValueApiKey"] = value => Addresses = Addresses with { KeyValueApiKey = value },
        ["ContentHost"] = value => Addresses = Addresses with { ContentHost = value },
        ["BundleHost"] = value => Addresses = Addresses with { BundleHost = value },
        ["TimeServers"] = value => Addresses = Addresses with { TimeServers = value.Split(',') },
        ["TokenEndpoint"] = value => Addresses = Addresses with { TokenEndpoint = value },
    };

    private static ServerAddresses Addresses { get => ServerAddresses.Current; set => ServerAddresses.Current = value; }

    public static void Apply(IReadOnlyDictionary<string, string> settings)
    {
        foreach ((string name, string value) in settings)
        {
            if (!Known.TryGetValue(name, out Action<string>? set))
                throw new FormatException($"--set: there is no {name}, but {string.Join(", ", Known.Keys)}.");
            set(value);
        }
    }

    /// <summary>Servers that run alone write down where they are.</summary>
    private static ServerAddresses AddressesIn(string file) => File.Exists(file) && JsonRecord.Read<ServerAddresses>(File.ReadAllText(file)) is { } found
        ? found
        : throw new FormatException($"--set: no servers have written {file}.");

    private static ResourcesRegion Region(string name) => Enum.TryParse(name, ignoreCase: true, out ResourcesRegion region)
        ? region
        : throw new FormatException($"--set: \"{name}\" should be {string.Join(" or ", Enum.GetNames<ResourcesRegion>())}.");
}
