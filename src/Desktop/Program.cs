using Desktop;
using Game.Framework;

// Stand-in until the driver's options are here: opens a scene and takes a picture.
(int width, int height) = args.Length > 2 && args[2].Split('x') is [var w, var h] ? (int.Parse(w), int.Parse(h)) : (1389, 642);
using var window = new GameWindow(width, height, "冬至不在船上");
using var world = new World(new WorldOptions { Device = new DesktopDevice(), Registry = new Registry(typeof(AppManager).Assembly) });
world.Log.Written += entry => Console.Error.WriteLine(entry);
window.WarmUp();
Screen.Resize(width, height);
Scenes.Open(args.Length > 1 ? args[1] : "InitApp");
for (int i = 0; i < 200; i++)
    window.Frame(world, 1 / 60f);
Console.WriteLine(window.Figures.Take());
window.Shot(world, args[0]);
