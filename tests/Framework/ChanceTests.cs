using Game.Framework.Util;

namespace Tests;

public sealed class ChanceTests : WorldTest
{
    [Theory]
    [InlineData(0, 5, "b")]
    [InlineData(5, 0, "a")]
    [InlineData(0, 0, "b")]
    public void OnlyKeysWithWeightAreDrawn(int a, int b, string expected)
    {
        var weights = new Dictionary<string, int> { ["a"] = a, ["b"] = b };
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Equal(expected, WeightedRandom.GetWeightedRandom(weights).Key));
    }

    [Fact]
    public void KeysWithoutWeightComeLast()
    {
        var weights = new Dictionary<string, int> { ["a"] = 0, ["b"] = 3, ["c"] = 0, ["d"] = 2 };
        List<string> orders = [.. Enumerable.Range(0, 1000).Select(_ => string.Concat(WeightedRandom.GetListWeightedRandom(weights)))];
        Assert.Equal(["bdca", "dbca"], orders.Distinct().Order());
        Assert.InRange(orders.Count(order => order == "bdca"), 540, 660);
    }

    [Fact]
    public void ElementsAreDrawnByTheirWeights()
    {
        List<string> list = ["a", "b", "c"];
        string drawn = string.Concat(Enumerable.Range(0, 1000).Select(_ => list.RandomElement([1f, 0f, 3f])));
        Assert.DoesNotContain('b', drawn);
        Assert.InRange(drawn.Count(letter => letter == 'c'), 700, 800);
        Assert.Equal("array of weights must be the same size as input array",
            Assert.Throws<ArgumentOutOfRangeException>(() => list.ToArray().RandomElement([1f, 2f])).Message);
    }

    [Fact]
    public void AShuffledCopyHasTheSameElements()
    {
        List<int> list = [.. Enumerable.Range(0, 20)];
        List<int> shuffled = list.Shuffle();
        Assert.Equal(Enumerable.Range(0, 20), list);
        Assert.NotEqual(list, shuffled);
        Assert.Equal(list, shuffled.Order());
    }
}
