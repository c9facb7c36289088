using System.Globalization;
using Game.App;
using Game.Debug;
using Game.Framework;

namespace Game;

/// <summary>The settings that <c>--set NAME=VALUE</c>, or the step "set" of a play, changes for one run.</summary>
internal static class RunSettings
{
    private static readonly Dictionary<string, Action<string>> Known = new(StringComparer.OrdinalIgnoreCase)
    {
        ["LoadingRegion"] = value => GlobalGameSetting.LoadingRegion = Choice<ResourcesRegion>(value),
        ["Bundles"] = TakeBundlesFrom,
        ["AskForDownloadsFrom"] = value => BundleDownload.AskAtLatestFrom = int.Parse(value, CultureInfo.InvariantCulture),
        ["DeviceMarks"] = value => Device.Current.Requested += value.ToBool() ? request => AppScene.instance?.ShowOverflowNotice(request) : null,
        ["Workbench"] = value => Workbench.Lay(value.ToBool()),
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

    public static void AddTo(Steps steps) => steps.Add("set NAME=VALUE", line =>
    {
        string[] parts = line.Rest(0).Split('=', 2);
        Apply(new Dictionary<string, string> { [parts[0]] = parts.ElementAtOrDefault(1) ?? "" });
    });

    public static void Apply(IReadOnlyDictionary<string, string> settings)
    {
        foreach ((string name, string value) in settings)
        {
            if (!Known.TryGetValue(name, out Action<string>? set))
                throw new FormatException($"--set: unknown setting {name}. There are {string.Join(", ", Known.Keys)}.");
            set(value);
        }
    }

    /// <summary>Reads the file in which separate servers have stored their addresses.</summary>
    private static ServerAddresses AddressesIn(string file) => File.Exists(file) && JsonRecord.Read<ServerAddresses>(File.ReadAllText(file)) is { } found
        ? found
        : throw new FormatException($"--set: {file} does not contain the addresses of servers.");

    private static void TakeBundlesFrom(string location)
    {
        AssetBundleBase.Location = Choice<AssetbundleLocation>(location);
        if (AssetBundleDownloader.Instance is { } bundles)
            bundles.SelectABLoadType = AssetBundleBase.Location;
    }

    private static T Choice<T>(string name) where T : struct, Enum => Enum.TryParse(name, ignoreCase: true, out T choice)
        ? choice
        : throw new FormatException($"--set: \"{name}\" should be {string.Join(" or ", Enum.GetNames<T>())}.");
}
