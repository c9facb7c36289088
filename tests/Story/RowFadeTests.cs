using Game.Story;

namespace Tests;

public sealed class RowFadeTests
{
    [Theory]
    [InlineData("b1.0", "b", 1f, 1f, "", "", false)]
    [InlineData("2", null, 2f, 2f, "", "", false)]
    [InlineData("b1.0-kaisou_start", "b", 1f, 1f, "kaisou_start", "", false)]
    [InlineData("w0.5-l", "w", 0.5f, 0.5f, "", "", true)]
    [InlineData("b1.0-se*door", "b", 1f, 1f, "", "door", false)]
    [InlineData("r1.0-2.0", "r", 1f, 2f, "", "", false)]
    [InlineData("b1.0-2.0-quake_start", "b", 1f, 2f, "quake_start", "", false)]
    [InlineData("b1.0-2.0-gauss_start-se*door*0.5", "b", 1f, 2f, "gauss_start", "door*0.5", false)]
    [InlineData("b1.0-2.0-3-4-5", "b", 0f, 0f, "", "", false)]
    public void ARowTellsItsWay(string value, string? colour, float seconds, float back, string command, string sound, bool isTurned) =>
        Assert.Equal(new RowFade { Colour = colour, In = seconds, Out = back, Command = command, MoveSound = sound, IsTurned = isTurned }, RowFade.Read(value));
}
