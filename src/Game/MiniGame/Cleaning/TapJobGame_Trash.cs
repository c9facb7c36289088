using System.Numerics;
using Game.App;

namespace Game.MiniGame;

/// <summary>The dirt on the floor: it comes with time, waits its turn, and pays when it is swept.</summary>
public sealed class TapJobGame_Trash : TapJobGameAbstract
{
    public Node ParentPanel = null!;                    // set by the scene file

    public EasyTimer? TrashCreateTimer { get; private set; }

    /// <summary>A piece is being swept.</summary>
    public bool isCleanAnimation { get; set; }

    public Node GetParentPanel => ParentPanel;

    public void Init_CreateTrash()
    {
    }

    public void SetTrashCreateTimer(bool isInitData)
    {
    }

    public void SetTrashCreateUpdate(bool isCreateUpdate)
    {
    }

    public void Btn_Trash_Click(Node trash)
    {
    }

    public void ClearList_Trf_StackTrash()
    {
    }

    public void AllTrashDelete()
    {
    }

    public void TutorialTrash()
    {
    }

    public Vector2? GetTrashPos(Node? trash) => null;

    public Node? GetRandomTrashTransform(int selectIndex) => null;
}
