using System.Buffers;

namespace Engine;

/// <summary>
/// Where a line may end, by the rules of Chinese print: no closing mark begins a line, no opening one ends it, Latin words and the double
/// signs "——" and "……" stay whole.
/// </summary>
internal static class LineBreaks
{
    private const char NoBreakSpace = '\u00A0';

    private static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        "，。、；：？！）」』】〉》〕〗〙〛］｝〞〟”’·・．‧～〜％‰℃°゛゜ー々〻ゝゞヽヾぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ﹐﹑﹒﹔﹕﹖﹗﹚﹜﹞,.;:?!)]}%");

    private static readonly SearchValues<char> NeverLast = SearchValues.Create(
        "（「『【〈《〔〖〘〚［｛〝“‘＄￥＃﹙﹛﹝([{$#");

    public static bool Allowed(char before, char after)
    {
        if (before == NoBreakSpace || after is ' ' or NoBreakSpace || NeverFirst.Contains(after))
            return false;
        if (before == ' ')
            return true;
        if (NeverLast.Contains(before) || char.IsLowSurrogate(after))
            return false;
        if (before == after && before is '—' or '…' or '─' or '⋯')
            return false;
        return !(IsInWord(before) && IsInWord(after));
    }

    private static bool IsInWord(char letter) => letter is < '\u2000' or '‘' or '’' or '“' or '”';
}
