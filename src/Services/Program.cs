using Services;

// Runs the servers alone, so that several games on this machine can share them: Services [DATA FOLDER] [CONTENT FOLDER] [BUILT BUNDLES]
var options = new ServerOptions
{
    Data = args.ElementAtOrDefault(0) ?? "player/servers",
    Files = args.ElementAtOrDefault(1) ?? "content/hosts",
    Bundles = args.ElementAtOrDefault(2) ?? "build/content/bundles",
    Port = ServerAccess.SharedPort,
};
await using GameServers servers = await GameServers.Start(options);
using var end = new CancellationTokenSource();
Console.CancelKeyPress += (_, press) =>
{
    press.Cancel = true;
    end.Cancel();
};
Console.WriteLine($"{servers.Access.Web}, time at {servers.Access.Time}, data and key in {Path.GetFullPath(options.Data)}");
while (!end.IsCancellationRequested)
{
    servers.Release();
    await Task.WhenAny(Task.Delay(20, end.Token));
}
