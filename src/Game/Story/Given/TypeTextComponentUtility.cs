// These members work, but the game itself does not call them.

namespace Game.Story;

public static partial class TypeTextComponentUtility
{
    public static void setLastText(Text label) => label.Node.GetOrAdd<TypeTextComponent>().setLastText();
}
