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
if (args.Length > 3)
{
    var popups = Game.Framework.ExtendedBehaviour.GC_PopupController;
    if (args[3] == "S") popups.ShowPopupText(Game.Ui.Popup.S, "鑰匙不夠", "下一把三小時後才磨好。@門不急，急的是妳。", "知道了");
    if (args[3] == "M") popups.ShowPopupText(Game.Ui.Popup.M, "大暑的規矩", "本名留在碼頭，@上船領一個節氣，當名字用。@@船上供三餐。第四餐算偷吃。", "先不要", "簽名", (Game.Ui.PopupCallback c) => { });
    if (args[3] == "L") popups.ShowPopupText(Game.Ui.Popup.L, "今天的差事", string.Concat(Enumerable.Repeat("把燈油添到八分滿。做完再吃。吃完再添也行。@", 30)), "關上", "簽名", (Game.Ui.PopupCallback c) => { });
    for (int i = 0; i < 60; i++)
        window.Frame(world, 1 / 60f);
    Console.WriteLine(window.Figures.Take());
    window.Shot(world, args[3] + args[0]);
    AppScene.instance!.ShowOverflowNotice("這一站還沒到。");
    for (int i = 0; i < 10; i++) window.Frame(world, 1 / 60f);
    window.Shot(world, "N" + args[0]);
}
