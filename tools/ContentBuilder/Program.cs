using System.Diagnostics;
using ContentBuilder;
using Game.Framework;

// ContentBuilder [CONTENT FOLDER] [FOLDER FOR WHAT IS BUILT]
string content = args.ElementAtOrDefault(0) ?? "content";
long start = Stopwatch.GetTimestamp();
var builder = new Builder(content, args.ElementAtOrDefault(1) ?? "build/content", typeof(PPManager).Assembly);
builder.Build();
foreach (string problem in builder.Problems.Order(StringComparer.Ordinal))
    Console.Error.WriteLine($"{content}/{problem}");
if (builder.MadeCount > 0)
    Console.WriteLine($"{builder.MadeCount} files of content built in {Stopwatch.GetElapsedTime(start).TotalSeconds:F1} s");
return builder.Problems.Count == 0 ? 0 : 1;
