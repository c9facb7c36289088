namespace ContentBuilder;

/// <summary>Copies scenes and templates. The game reads the XML itself; the path of the file is added for its error messages.</summary>
public sealed class TemplateMaker : IMaker
{
    public int Version => 1;

    public bool Takes(Source source) => source.Ending == ".xml" && !source.Path.StartsWith("skeletons/", StringComparison.Ordinal) && !MapMaker.IsMap(source);

    public void Make(Source source, Output output)
    {
        string ending = source.Xml().Root!.Name.LocalName == "scene" ? Template.SceneEnding : Template.Ending;
        output.Add(source.Name + ending, $"{source.Path}\n{source.Text()}");
    }
}
