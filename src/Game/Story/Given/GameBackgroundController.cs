// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Story;

public sealed partial class GameBackgroundController
{
    public T? FindInZoom<T>(string path) where T : class => FindInZoom(path)?.Get<T>();
}
