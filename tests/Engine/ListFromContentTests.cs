namespace Tests;

public sealed class ListFromContentTests
{
    [Fact]
    public void TheChildrenOfAListAreItsPatternsAndDoNotComeToLifeThemselves()
    {
        using SmallContent content = new SmallContent().With("scenes/Shop.xml", """
            <scene>
              <canvas name="UI">
                <node name="Window" size="300 500">
                  <RectMask/>
                  <ScrollView axis="Horizontal"/>
                  <node name="Cells" size="0 500">
                    <CellList spacing="20" snaps="true"/>
                    <node name="Cell" size="100"><Image/></node>
                  </node>
                </node>
              </canvas>
            </scene>
            """);
        using World world = content.Open();
        Scenes.Open("Shop");
        world.Frame(0.02f);
        CellList list = Tree.First<CellList>()!;
        Assert.Empty(Tree.All<Image>());
        list.Show(5, (cell, index) => cell.Name = $"{index}");
        list.JumpTo(2);
        world.Frame(0.02f);
        Assert.Equal(["1", "2", "3"], Tree.All<Image>().Select(image => image.Node.Name).Order());
        Assert.Equal(0f, list.CellOf(2)!.WorldPosition.X);
        Assert.Empty(world.Log.Errors);
    }
}
