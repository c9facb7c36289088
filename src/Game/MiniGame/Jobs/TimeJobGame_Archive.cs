using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>The scenes that have happened at work, which can be read again.</summary>
public sealed class TimeJobGame_Archive : TimeJobGameAbstract
{
    public Template InstantiateArchiveObj = null!;      // set by the template

    public void Create_ArchiveList() => InstantiateArchiveObj.Create(Node);

    public void HideArchiveList() => Node.DestroyChildren();
}
