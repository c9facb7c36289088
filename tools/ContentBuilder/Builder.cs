using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace ContentBuilder;

/// <summary>
/// Builds a content folder. Every source is processed by the <see cref="IMaker"/> that takes it, then the results are written as bundles, and at the end every
/// scene and template is created once, as the game would. Only what has changed is built again.
/// </summary>
/// <param name="assemblies">The assemblies with the components that scenes can use, besides the engine.</param>
public sealed class Builder(string content, string built, params Assembly[] assemblies)
{
    public const string BundleList = "all.csv";

    /// <summary>Must be increased whenever the same outputs would be written as a different bundle.</summary>
    private const int Version = 9;

    private static readonly IMaker[] Makers = [.. typeof(IMaker).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IMaker)))
        .Select(type => (IMaker)Activator.CreateInstance(type)!)];

    private readonly Cache _cache = new(Path.Combine(built, "cache"));
    private readonly ConcurrentQueue<string> _problems = new();
    private int _madeCount;
    private int _stepCount;
    private int _doneCount;

    /// <summary>The mistakes in the content. Each starts with file and line.</summary>
    public IReadOnlyCollection<string> Problems => _problems;

    /// <summary>How many sources were built instead of taken from the cache.</summary>
    public int MadeCount => _madeCount;

    /// <summary>The progress, from 0 to 1.</summary>
    public float Done => _doneCount / (float)Math.Max(1, _stepCount);

    public static string BundlePath(string built, string name) => Path.Combine(built, name == Bundle.BuiltIn ? "" : "bundles", name);

    public void Build()
    {
        Source[] sources = [.. Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(content, path).Replace('\\', '/'))
            .Where(path => !path.Split('/').Any(part => part.StartsWith('.')) && !path.StartsWith(HostFiles.Folder, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal)
            .Select(path => new Source(content, path))];
        (Source Source, IMaker Maker)[] work = [..
            from source in sources
            let maker = MakerOf(source)
            where maker is not null
            from bundle in maker.BundlesOf(source)
            orderby bundle != Bundle.BuiltIn                            // it is by far the largest, and is written while others are still being built
            select (source.For(bundle), maker)];
        Dictionary<string, BundleResults> bundles = work.GroupBy(part => part.Source.Bundle)
            .ToDictionary(bundle => bundle.Key, bundle => new BundleResults(bundle.Count()));
        _stepCount = work.Length + bundles.Count;
        Parallel.ForEach(Partitioner.Create(work, EnumerablePartitionerOptions.NoBuffering), part =>
        {
            BundleResults bundle = bundles[part.Source.Bundle];
            bool isLast = bundle.Add(Make(part.Source, part.Maker));
            Interlocked.Increment(ref _doneCount);
            if (!isLast)
                return;
            bundle.Checksum = Write(part.Source.Bundle, bundle.Results);
            Interlocked.Increment(ref _doneCount);
        });
        Result[] made = [.. bundles.Values.SelectMany(bundle => bundle.Results)];
        ReportUnknown(sources, made);
        foreach (string mistake in HostFiles.Copy(content, built))
            _problems.Enqueue(mistake);
        if (_problems.IsEmpty)
        {
            Dictionary<string, uint> checksums = bundles.Where(bundle => bundle.Key != Bundle.BuiltIn)
                .ToDictionary(bundle => bundle.Key, bundle => bundle.Value.Checksum);
            foreach (string empty in NeededBundles.Of(sources).Except(checksums.Keys).ToArray())
                checksums.Add(empty, Write(empty, []));
            ListBundles(checksums);
            Check(checksums.Keys, [.. made.OrderBy(result => result.Key, StringComparer.Ordinal)]);
        }
        _cache.DropUnused();
    }

    private static IMaker? MakerOf(Source source) => Array.Find(Makers, maker => maker.Takes(source));

    private Result? Make(Source source, IMaker maker)
    {
        try
        {
            // The source's own key leads to the list of other files that the maker read last time. The key of the result includes all of these.
            string ownKey = Cache.Key(Output.Version, maker.GetType().Name, maker.Version, source.Key, source.Bytes());
            if (_cache.Get(ownKey) is { } cached)
            {
                string[] others = Encoding.UTF8.GetString(cached).Split('\n', StringSplitOptions.RemoveEmptyEntries);
                string knownKey = FullKey(ownKey, source, others);
                if (_cache.Has(knownKey))
                    return new Result(source, knownKey, others);
            }
            var output = new Output(source.Folder);
            maker.Make(source, output);
            Interlocked.Increment(ref _madeCount);
            string[] read = [.. source.Others.Distinct()];
            string key = FullKey(ownKey, source, read);
            _cache.Put(ownKey, Encoding.UTF8.GetBytes(string.Join('\n', read)));
            _cache.Put(key, output.Save());
            return new Result(source, key, read);
        }
        catch (ContentException exception)
        {
            _problems.Enqueue(exception.Message);
        }
        catch (Exception exception) when (!FullDisk.IsReasonOf(exception))
        {
            _problems.Enqueue($"{source.Path}(1): {exception}");
        }
        return null;
    }

    private static string FullKey(string ownKey, Source source, string[] others) =>
        Cache.Key([ownKey, .. others.Select(other => source.Peek(other))]);

    /// <summary>Reports files that no maker reads: they have a wrong extension or are in the wrong place.</summary>
    private void ReportUnknown(Source[] sources, IReadOnlyCollection<Result> made)
    {
        if (!_problems.IsEmpty)
            return;
        HashSet<string> used = [.. made.Select(result => result.Source.Path), .. made.SelectMany(result => result.Others)];
        foreach (Source source in sources)
        {
            if (!used.Contains(source.Path) && source.Extension != ".md")
                _problems.Enqueue($"{source.Path}(1): nothing is built from this file; check its name and its folder");
        }
    }

    /// <summary>Writes a bundle, and returns the checksum of its file.</summary>
    private uint Write(string bundle, Result[] results)
    {
        string path = BundlePath(built, bundle);
        string key = Cache.Key([Version, bundle, .. results.Select(result => result.Key)]);
        if (_cache.Get(key) is { } cached && Encoding.UTF8.GetString(cached).Split('\n') is [var sum, var head, .. var parts]
            && head == Convert.ToHexString(BundleWriter.HeadOf(path)) && parts.All(_cache.Has))     // the cache may contain more than was built here
            return uint.Parse(sum, CultureInfo.InvariantCulture);
        var names = new Dictionary<string, Source>(StringComparer.OrdinalIgnoreCase);
        var outputs = new List<Output>();
        foreach (Result result in results)
        {
            Output output = Output.Load(_cache, result.Key);
            outputs.Add(output);
            foreach (string name in output.Entries.Select(entry => entry.Name).Concat(output.Pictures.Select(picture => $"picture {picture.Name}")))
            {
                if (!names.TryAdd(name, result.Source))
                    _problems.Enqueue($"{result.Source.Path}(1): \"{name}\" is also made from {names[name].Path}");
            }
        }
        foreach (var (picture, location) in outputs.SelectMany(output => output.Needs).Where(need => !names.ContainsKey($"picture {need.Picture}")))
            _problems.Enqueue($"{location}: there is no picture \"{picture}\" in the bundle {bundle}");
        if (!_problems.IsEmpty)
            return 0;
        string[] used = [.. BundleWriter.Write(path, outputs, _cache), .. outputs.Where(output => output.Pictures.Count > 0).Select(output => Output.WithoutPixels(output.Key))];
        uint checksum = bundle == Bundle.BuiltIn ? 0 : Checksum.Of(File.ReadAllBytes(path));      // this bundle is never downloaded
        _cache.Put(key, Encoding.UTF8.GetBytes(string.Join('\n', [$"{checksum}", Convert.ToHexString(BundleWriter.HeadOf(path)), .. used])));
        return checksum;
    }

    /// <summary>Deletes bundles that no longer exist, and writes the list for the bundle host, with their names and checksums.</summary>
    private void ListBundles(Dictionary<string, uint> checksums)
    {
        string list = BundlePath(built, BundleList);
        Directory.CreateDirectory(Path.GetDirectoryName(list)!);
        foreach (string path in Directory.EnumerateFiles(Path.GetDirectoryName(list)!))
        {
            if (!checksums.ContainsKey(Path.GetFileName(path)))
                File.Delete(path);
        }
        File.WriteAllLines(list, checksums.Select(bundle => $"{bundle.Key},{bundle.Value}"));
    }

    /// <summary>
    /// Creates all scenes and templates, with all bundles open. Wrong names in them are reported by the game's own reader, other mistakes by the makers.
    /// </summary>
    private void Check(IEnumerable<string> bundles, Result[] results)
    {
        IEnumerable<object> programs = assemblies.Append(typeof(Registry).Assembly).Append(typeof(Builder).Assembly).Select(assembly => (object)assembly.ManifestModule.ModuleVersionId);
        string key = Cache.Key([.. results.Select(result => result.Key), .. programs]);
        if (_cache.Has(key))
            return;
        using var world = new World(new WorldOptions { Content = built, Registry = new Registry(assemblies) });
        Dictionary<string, Bundle> open = bundles.ToDictionary(bundle => bundle, bundle => Bundle.Open(BundlePath(built, bundle)));
        Template.CheckAll();
        foreach (string mistake in results.SelectMany(result => MakerOf(result.Source)!.MistakesAmongAll(result.Source, open)))
            _problems.Enqueue(mistake);
        foreach (LogEntry error in world.Log.Errors)
            _problems.Enqueue(error.Text);
        if (_problems.IsEmpty)
            _cache.Put(key, []);
    }

    private sealed record Result(Source Source, string Key, string[] Others);

    /// <summary>Collects the outputs for one bundle. The thread that adds the last one writes the bundle.</summary>
    private sealed class BundleResults(int count)
    {
        private readonly ConcurrentBag<Result> _results = [];
        private int _left = count;

        public uint Checksum { get; set; }

        /// <summary>In the order of the sources' paths.</summary>
        public Result[] Results => [.. _results.OrderBy(result => result.Source.Path, StringComparer.Ordinal)];

        /// <summary>Returns whether this was the last one.</summary>
        /// <param name="result">Null if the source contains a mistake.</param>
        public bool Add(Result? result)
        {
            if (result is not null)
                _results.Add(result);
            return Interlocked.Decrement(ref _left) == 0;
        }
    }
}
