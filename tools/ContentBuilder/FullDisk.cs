namespace ContentBuilder;

/// <summary>Nothing more can be built then: it is reported once, and not for each file.</summary>
internal static class FullDisk
{
    // The error codes of the systems
    private const int Unix = 28;
    private const int Windows = 112;

    public static bool IsReasonOf(Exception exception) => exception is AggregateException several
        ? several.Flatten().InnerExceptions.Any(IsReasonOf)
        : exception is IOException && (exception.HResult & 0xFFFF) is Unix or Windows;
}
