using System.Net;
using System.Net.Sockets;
using Services;

// Runs the servers alone, so that several games can share them, here or in a network: Services [DATA FOLDER] [BUILT CONTENT] [ADDRESS OF THIS MACHINE]
const int Port = 8124;
string data = args.ElementAtOrDefault(0) ?? "player/servers";
string content = args.ElementAtOrDefault(1) ?? "build/content";
var options = new ServerOptions
{
    Data = data,
    Files = Path.Combine(content, "hosts"),
    Bundles = Path.Combine(content, "bundles"),
    Port = Port,
    Address = IPAddress.Parse(args.ElementAtOrDefault(2) ?? "127.0.0.1"),
};
GameServers servers;
try
{
    servers = await GameServers.Start(options);
}
catch (Exception exception) when (exception is IOException or SocketException)
{
    Console.Error.WriteLine($"Cannot use the ports {Port} and {Port + 1}: {exception.Message}");
    return 1;
}
string access = Path.Combine(data, "access.json");
servers.Access.Save(access);
Console.WriteLine($"Listening at {servers.Access.ContentHost}. To connect a game: ./play --data FOLDER --set Servers={access}");

using var end = new CancellationTokenSource();
Console.CancelKeyPress += (_, press) =>
{
    press.Cancel = true;
    end.Cancel();
};
while (!end.IsCancellationRequested)
{
    servers.Release();
    await Task.WhenAny(Task.Delay(20, end.Token));
}
await servers.DisposeAsync();
return 0;
