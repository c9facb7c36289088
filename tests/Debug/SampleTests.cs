using Game.App;
using Game.Debug;
using Game.Framework;
using Game.Ui;

namespace Tests;

/// <summary>The samples from which newcomers learn the framework still do what they show.</summary>
public sealed class SampleTests : GameOnServers
{
    [Theory]
    [InlineData("Sample", 46)]
    [InlineData("ExampleTest", 27)]
    public void EachSampleCanBePressed(string scene, int count)
    {
        Open(scene);
        for (int i = 0; i < count; i++)
        {
            UIButton sample = Tree.Find("CanvasUI")!.Part("Panel_UI/Samples/Grid").Children[i].Part<UIButton>("Button");
            sample.Click();
            Wait(4);
            AppScene.Popup!.PopupALLDestroy();
            if (Scenes.Active != scene || Tree.Find("CanvasUI") is null)
                Open(scene);                            // one of them opens the scene again
        }
        Assert.Equal(count, Tree.Find("CanvasUI")!.Part("Panel_UI/Samples/Grid").Children.Count);
    }

    /// <summary>What the samples for saves, sheets and items have saved in the end.</summary>
    [Fact]
    public void SamplesSaveAndLogTheirResults()
    {
        var lines = new List<string>();
        Open("Sample");
        World.Current.Log.Written += entry => lines.Add(entry.Text);
        Node manager = Tree.Tagged("SceneManager")!;
        manager.Get<AppSamle_PPManager>()!.Sample();
        manager.Get<AppSamle_CSV>()!.Text_Load();
        manager.Get<AppSamle_AppItem>()!.Sample_Item_UpdateDB();
        Wait(1);
        Assert.Equal((11, 10), (PPManager.GetJson<AppSamle_PPManager.SmapleJson>("string_Sample_Json_001")!.ExpA, Belongings.Held("appitem_gachaticket")));
        Assert.Equal(2, lines.Count(line => line.Contains("Name => 小滿 BirthDay => 5/21 Like => 包子", StringComparison.Ordinal)));
    }

    [Fact]
    public void NeighboursMakeAGroup() =>
        Assert.Equal([2, 1, 1], ArrayTest.ArraySchoolGroup([new("a", "1", 0), new("a", "2", 0), new("b", "3", 0), new("a", "4", 0)]).Select(group => group.Count));

    private void Open(string scene)
    {
        Scenes.Open(scene);
        Until(() => Scenes.Active == scene && Taps.Enabled);
        Wait(1);
    }
}
