using System.Text.RegularExpressions;
using Game.App;
using Game.Debug;
using Game.MiniGame;

namespace Tests;

/// <summary>Players never see the tools on the workbench.</summary>
public sealed partial class ToolsAwayTests
{
    /// <summary>These are in the title, but only appear if the file on the content host says so.</summary>
    private static readonly HashSet<string> OfTheTitle = [nameof(TitleDebugMenu), nameof(DevelopmentChecker)];

    /// <summary>These templates are only used by the workbench.</summary>
    private static readonly string[] OfTheWorkbench = ["debug/", "sample/", "GameFakeMenu.", "grid."];

    /// <summary>Methods that only developers may call: very fast sweeping, a hidden room, a renovation of three seconds.</summary>
    private static readonly string[] Presses =
        [nameof(TapJobGame_CharacterMove.Btn_BlackMode_Click), nameof(SM_MiniGame.Btn_DebugRoom_Click), nameof(SpotController_DebugMenu.btn_RenovationTimeSavings)];

    [Fact]
    public void NoSceneOfTheGameNamesATool()
    {
        string content = Path.Combine(WholeContent.Root, "content");
        HashSet<string> tools = [.. typeof(Workbench).Assembly.GetTypes().Where(type => type.Namespace?.StartsWith("Game.Debug", StringComparison.Ordinal) == true)
            .Select(type => type.Name).Except(OfTheTitle)];
        IEnumerable<string> scenes = Enum.GetNames<SceneName>().Except([nameof(SceneName.Sample)]).Select(name => Path.Combine(content, "scenes", $"{name}.xml")).Where(File.Exists);
        IEnumerable<string> templates = Directory.EnumerateFiles(content, "*.xml", SearchOption.AllDirectories)
            .Where(file => !file.StartsWith(Path.Combine(content, "scenes"), StringComparison.Ordinal)
                && !Array.Exists(OfTheWorkbench, start => Path.GetRelativePath(Path.Combine(content, "templates"), file).Replace('\\', '/').StartsWith(start, StringComparison.Ordinal)));
        string[] files = [.. scenes, .. templates];
        Assert.True(files.Length > 300);
        Assert.Empty(
            from file in files
            let text = File.ReadAllText(file)
            from name in Element().Matches(text).Select(element => element.Groups[1].Value).Where(tools.Contains).Concat(Presses.Where(press => text.Contains(press, StringComparison.Ordinal)))
            select $"{Path.GetRelativePath(content, file)}: {name}");
    }

    [GeneratedRegex(@"<(\w+)")]
    private static partial Regex Element();
}
