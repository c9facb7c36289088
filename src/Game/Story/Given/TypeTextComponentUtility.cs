// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Story;

public static partial class TypeTextComponentUtility
{
    public static void setLastText(Text label) => label.Node.GetOrAdd<TypeTextComponent>().setLastText();
}
