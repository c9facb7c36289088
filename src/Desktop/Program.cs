using System.Numerics;
using Desktop;

// Stand-in until the driver's options are here: shows one scene or template and takes a picture.
using var window = new GameWindow(1389, 642, "冬至不在船上");
using var world = new World(new WorldOptions { Device = new DesktopDevice(), Content = args.Length > 2 ? args[2] : "" });
world.Log.Written += entry => Console.Error.WriteLine(entry);
window.WarmUp();
Screen.Resize(1389, 642);
var canvas = new Node("Canvas").AddToScene();
canvas.Add<Canvas>(c => c.Picture = Engine.Picture.Main);
var lobby = new Node("Lobby") { Parent = canvas };
Image background = lobby.Add<Image>(i => i.Sprite = Assets.Sprite("bg/lobby_far"));
background.FitNative();
var button = Template.Of("ui/ButtonLarge").Create(canvas);
button.AnchoredPosition = new Vector2(0, -300);
for (int i = 0; i < 90; i++)
    window.Frame(world, 1 / 60f);
Console.WriteLine(window.Figures.Take());
window.Shot(world, args[0]);
if (args.Length > 1)
{
    ScreenEffects.Main.Blur = float.Parse(args[1]);
    for (int i = 0; i < 90; i++)
        window.Frame(world, 1 / 60f);
    Console.WriteLine(window.Figures.Take());
    window.Shot(world, "blur_" + args[0]);
}
