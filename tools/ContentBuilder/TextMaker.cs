namespace ContentBuilder;

/// <summary>Tables and other texts: Assets.Text gives them as they are.</summary>
public sealed class TextMaker : IMaker
{
    public int Version => 1;

    public bool Takes(Source source) => source.Ending is ".tsv" or ".csv" or ".txt" or ".json" && !ScriptMaker.IsScript(source);

    public void Make(Source source, Output output) => output.Add(source.Name, source.Bytes());
}
