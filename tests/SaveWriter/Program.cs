using Engine;
using Game.Framework;

// Keeps saving until the process is killed, and prints what it has saved. The test that kills it compares both.
using var world = new World(new WorldOptions { DataFolder = args[0] });
PPManager.isPauseEs3Save = false;
long end = Environment.TickCount64 + 60_000;            // in case the test itself has been killed
for (int round = PPManager.GetInt("int_Round") + 1; Environment.TickCount64 < end; round++)
{
    PPManager.Together(() =>
    {
        PPManager.SetInt("int_Pieces", round);
        PPManager.SetInt("int_Price", round);
    });
    PPManager.SetString("string_Round", string.Concat(Enumerable.Repeat($"{round} ", 500)));
    PPManager.SetInt("int_Round", round);
    Console.Out.WriteLine(round);
    Console.Out.Flush();
}
