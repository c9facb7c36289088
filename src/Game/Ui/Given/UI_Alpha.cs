// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class UI_Alpha
{
    public void MoveAlpha_SetData(byte from, byte to, int value) => MoveAlpha_SetData(from, to, null, "", value);

    public void MoveAlpha_SetData(byte from, byte to, Node? target, string functionName, int value)
    {
        (From, To, goTarget, stFunctionName, fadeValue) = (from, to, target, functionName, value);
        MoveAlpha();
    }

    [FromContent]
    public void ObjActive(bool active) => Node.Active = active;
}
