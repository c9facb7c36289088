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

// ContentBuilder [CONTENT FOLDER] [OUTPUT FOLDER]
string content = args.ElementAtOrDefault(0) ?? "content";
long start = Stopwatch.GetTimestamp();
SKGraphics.Init();                              // without this, Skia does not use the faster instructions of this processor
string built = args.ElementAtOrDefault(1) ?? "build/content";
// By default the pool adds a thread whenever all are busy for half a second. Soon there would be a hundred, each with its pictures in memory.
ThreadPool.SetMaxThreads(Environment.ProcessorCount, Environment.ProcessorCount);
var builder = new Builder(content, built, typeof(PPManager).Assembly);
try
{
    ProgressLine.Follow(Task.Run(builder.Build), () => builder.Done);       // on this thread: all those of the pool are busy building
    FontPacker.Pack(built);
}
catch (Exception exception) when (FullDisk.IsReasonOf(exception))
{
    Console.Error.WriteLine($"The disk is full. All that is built in {built} takes 2 GB.");
    return 1;
}
foreach (string problem in builder.Problems.Order(StringComparer.Ordinal))
    Console.Error.WriteLine($"{content}/{problem}");
if (builder.MadeCount > 0)
{
    string files = builder.MadeCount == 1 ? "file" : "files";
    Console.WriteLine($"{builder.MadeCount} {files} of content built in {Stopwatch.GetElapsedTime(start).TotalSeconds:F1} s");
}
return builder.Problems.Count == 0 ? 0 : 1;
