using Game.Framework;
using Game.Story;

namespace Tests;

public sealed class FlagTests : WorldTest
{
    private readonly GameAutoSaveController _flags;

    public FlagTests() => _flags = new Node("Flags").AddToScene().Add<GameAutoSaveController>();

    [Theory]
    [InlineData("", true)]
    [InlineData("lamp:true", true)]
    [InlineData("lamp", false)]                     // a name without a value requires that the flag is not true
    [InlineData("door", true)]
    [InlineData("lamp:yes,door:no", true)]
    [InlineData("lamp:yes,door:on", false)]
    [InlineData("count_osoto:true", false)]
    [InlineData("count_osoto", true)]
    public void ConditionsHold(string condition, bool holds)
    {
        _flags.SetFlag("lamp");
        _flags.SetFlag("door:maybe:true");
        _flags.SetFlag("save_osoto_4_43");
        Assert.Equal(holds, _flags.AutoParseCondition(condition));
    }

    [Fact]
    public void SomeFlagsAreKeptAtOnceOthersAtTheEndOfTheStage()
    {
        _flags.SetFlag("save_gc_1");
        _flags.SetFlag("save_gc_1", "no");
        _flags.SetFlag("save_door", "open");
        _flags.SetFlag("save_lamp");
        _flags.SetFlag("lamp");
        Assert.Equal(("no", "", true), (PPManager.GetString("string_save_gc_1"), _flags.GetFlag("save_door"), _flags.GetBoolFlag("save_lamp")));
        _flags.SaveStageStatus();
        _flags.ClearAll();
        Assert.Equal(("open", true, false), (_flags.GetFlag("save_door"), _flags.GetBoolFlag("save_lamp"), _flags.GetBoolFlag("lamp")));
        Assert.Equal("string_save_gc_1,string_save_door,string_save_lamp", PPManager.GetString(PPKey.string_gamesaveflag));
    }
}
