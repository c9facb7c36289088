namespace ContentBuilder;

/// <summary>Copies scenes and templates. The game reads the XML itself; the path of the file is added for its error messages.</summary>
public sealed class TemplateMaker : IMaker
{
    public int Version => 1;

    public bool Takes(Source source) => source.Extension == ".xml" && !source.Path.StartsWith("skeletons/", StringComparison.Ordinal) && !MapMaker.IsMap(source);

    public void Make(Source source, Output output)
    {
        string extension = source.Xml().Root!.Name.LocalName == "scene" ? Template.SceneExtension : Template.Extension;
        output.Add(source.Name + extension, $"{source.Path}\n{source.Text()}");
    }
}
