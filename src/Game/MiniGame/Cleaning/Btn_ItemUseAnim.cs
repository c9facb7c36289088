using Game.App;

namespace Game.MiniGame;

/// <summary>A button out of which the things come that can be used.</summary>
public sealed class Btn_ItemUseAnim : ExtendedBehaviour<SceneBaseManager>
{
    [FromContent]
    public void Btn_Action()
    {
    }

    [FromContent]
    public void Btn_CloseFukidashi_Click()
    {
    }

    public void FukidashiOpen()
    {
    }

    public void FukidashiClose()
    {
    }
}
