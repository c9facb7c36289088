using Game.Framework;

namespace Game.Ui;

/// <summary>Lets the text on its node tell the game's version.</summary>
public sealed class AppVersionView : Component
{
    protected override void OnStart() => Get<Text>()?.Value = $"Version {AppInfo.Version}";
}
