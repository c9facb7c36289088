namespace ContentBuilder;

/// <summary>Recognises errors caused by a full disk. Nothing can be built then, so this is reported once and not for each file.</summary>
internal static class FullDisk
{
    // The error codes of the operating systems
    private const int Unix = 28;
    private const int Windows = 112;

    public static bool IsReasonOf(Exception exception) => exception is AggregateException several
        ? several.Flatten().InnerExceptions.Any(IsReasonOf)
        : exception is IOException && (exception.HResult & 0xFFFF) is Unix or Windows;
}
