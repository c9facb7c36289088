// These members work, but the game itself does not call them.

namespace Game.Story;

public sealed partial class GameBackgroundController
{
    public T? FindInZoom<T>(string path) where T : class => FindInZoom(path)?.Get<T>();
}
