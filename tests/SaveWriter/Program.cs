using Engine;
using Game.Framework;

// Writes and writes until somebody kills it, and says what it has written. The test that does the killing reads both.
using var world = new World(new WorldOptions { DataFolder = args[0] });
PPManager.isPauseEs3Save = false;
long end = Environment.TickCount64 + 60_000;            // when the killer has died itself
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
