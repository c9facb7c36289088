using System.Diagnostics;
using ContentBuilder;
using Game.Framework;
using SkiaSharp;

if (args is ["listen", .. var words])
{
    foreach (string line in Balance.Of("content", words))
        Console.WriteLine(line);
    return 0;
}

// ContentBuilder [CONTENT FOLDER] [FOLDER FOR WHAT IS BUILT]
string content = args.ElementAtOrDefault(0) ?? "content";
long start = Stopwatch.GetTimestamp();
SKGraphics.Init();                              // without this Skia takes none of the faster ways that this processor knows
string built = args.ElementAtOrDefault(1) ?? "build/content";
var builder = new Builder(content, built, typeof(PPManager).Assembly);
using (new ProgressLine(() => builder.Done))
    builder.Build();
FontPacker.Pack(built);
foreach (string problem in builder.Problems.Order(StringComparer.Ordinal))
    Console.Error.WriteLine($"{content}/{problem}");
if (builder.MadeCount > 0)
{
    string files = builder.MadeCount == 1 ? "file" : "files";
    Console.WriteLine($"{builder.MadeCount} {files} of content built in {Stopwatch.GetElapsedTime(start).TotalSeconds:F1} s");
}
return builder.Problems.Count == 0 ? 0 : 1;
