using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>What has happened at work, to be read again.</summary>
public sealed class TimeJobGame_Archive : TimeJobGameAbstract
{
    public Template InstantiateArchiveObj = null!;      // set by the template

    public void Create_ArchiveList() => InstantiateArchiveObj.Create(Node);

    public void HideArchiveList() => Node.DestroyChildren();
}
