namespace Game.Title;

public sealed partial class SM_Title
{
    [FromContent]
    public void Tap_menuBtn()
    {
    }
}
