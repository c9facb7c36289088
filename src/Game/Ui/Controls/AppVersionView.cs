using Game.Framework;

namespace Game.Ui;

/// <summary>Shows the game's version in the text on its node.</summary>
public sealed class AppVersionView : Component
{
    protected override void OnStart() => Get<Text>()?.Value = $"Version {AppInfo.Version}";
}
