// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Story;

public sealed partial class AlphaForAnimObj
{
    public void changeSkanimeAlphaFadeReverse(float seconds) => changeAlphaFadeReverse(seconds);
}
