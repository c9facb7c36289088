namespace ContentBuilder;

/// <summary>
/// Turns one kind of source file into what the game loads. Every class of this assembly that implements it takes part.
/// It is called on several threads at once and keeps no state.
/// </summary>
public interface IMaker
{
    /// <summary>Increase it whenever the same source would give another result.</summary>
    int Version { get; }

    bool Takes(Source source);

    /// <summary>The bundles that get something of the file; <see cref="Make"/> is called for each.</summary>
    IEnumerable<string> BundlesOf(Source source) => [source.Bundle];

    /// <exception cref="ContentException">There is a mistake in the file.</exception>
    void Make(Source source, Output output);

    /// <summary>Mistakes that only show together with all other content, each with file and line. The bundles are open, by their names.</summary>
    IEnumerable<string> MistakesAmongAll(Source source, IReadOnlyDictionary<string, Bundle> bundles) => [];
}
