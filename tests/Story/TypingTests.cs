using Game.Framework;
using Game.Story;

namespace Tests;

public sealed class TypingTests : WorldTest
{
    private readonly Text _label;

    public TypingTests()
    {
        PPManager.SetFloat(PPKey.float_Option_fTextSpeed_Value, 0.05f);
        _label = new Node("Label").AddToScene().Add<Text>();
    }

    [Theory]
    [InlineData("ab[speed=0.2]cd", "abcd", 0.12f, 3)]
    [InlineData("ab[speed=0.2]cd", "abcd", 0.4f, 4)]
    [InlineData("ab[speed=x]cd", "abcd", 0.12f, 3)]
    [InlineData("ab[speed=0.2", "ab", 0.12f, 2)]
    [InlineData("a<b>b</b>cd", "abcd", 0.07f, 2)]
    [InlineData("[hidden]ab", "[hidden]ab", 0.01f, 9)]
    public void LettersComeOneByOne(string text, string letters, float seconds, int shown)
    {
        TypeTextComponentUtility.TypeText(_label, text);
        Pass(seconds);
        Assert.Equal(letters, _label.Letters);
        Assert.Equal(shown, Math.Min(_label.ShownLetters, letters.Length));
    }

    [Theory]
    [InlineData(60.5f, 0.05f)]
    [InlineData(50f, 0.05f)]
    [InlineData(30f, 0.05f)]
    [InlineData(25f, 0.05f)]
    [InlineData(60.5f, 0.02f)]
    [InlineData(30f, 0.02f)]
    public void ALineTakesAsLongOnEveryMonitor(float framesPerSecond, float delay)
    {
        PPManager.SetFloat(PPKey.float_Option_fTextSpeed_Value, delay);
        TypeTextComponentUtility.TypeText(_label, new string('a', 100));
        Pass(60 * delay, 1f / framesPerSecond);
        Assert.InRange(_label.ShownLetters, 60, 62);
    }

    /// <summary>The voice of a line only starts after its text, and auto mode would not wait for it.</summary>
    [Fact]
    public void AShortLineInASlowFrameIsNotCompleteAtOnce()
    {
        int completions = 0;
        Pass(0.1f, 0.1f);
        TypeTextComponentUtility.TypeText(_label, "a", () => completions++);
        Assert.Equal(0, completions);
        Pass(0.1f, 0.1f);
        Assert.Equal(1, completions);
    }

    [Fact]
    public void TheRestComesAtOnceWhenAskedFor()
    {
        int completions = 0;
        TypeTextComponentUtility.TypeText(_label, "abcd", () => completions++);
        Pass(0.06f);
        Assert.True(TypeTextComponentUtility.IsSkippable(_label));
        TypeTextComponentUtility.SkipTypeText(_label);
        Pass(1f);
        Assert.Equal((1, false), (completions, TypeTextComponentUtility.IsSkippable(_label)));
        TypeTextComponentUtility.TypeText(_label, "ab", () => completions++);
        Pass(1f);
        Assert.Equal(2, completions);
    }
}
