// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Story;

public sealed partial class GameBackgroundController
{
    public T? FindInZoom<T>(string path) where T : class => FindInZoom(path)?.Get<T>();
}
