namespace ContentBuilder;

/// <summary>
/// Converts one kind of source file into what the game loads. Every class in this assembly that implements it is used. It is called on several threads at the
/// same time, so it must not have any state.
/// </summary>
public interface IMaker
{
    /// <summary>Must be increased whenever the same source would give a different result.</summary>
    int Version { get; }

    bool Takes(Source source);

    /// <summary>The bundles that contain something made from this file. <see cref="Make"/> is called once for each.</summary>
    IEnumerable<string> BundlesOf(Source source) => [source.Bundle];

    /// <exception cref="ContentException">There is a mistake in the file.</exception>
    void Make(Source source, Output output);

    /// <summary>Returns mistakes that can only be found together with all other content, each with file and line. The bundles are open, by name.</summary>
    IEnumerable<string> MistakesAmongAll(Source source, IReadOnlyDictionary<string, Bundle> bundles) => [];
}
