// These members work, but the game itself does not call them.

namespace Game.Story;

public sealed partial class AlphaForAnimObj
{
    public void changeSkanimeAlphaFadeReverse(float seconds) => changeAlphaFadeReverse(seconds);
}
