// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Story;

public static partial class TypeTextComponentUtility
{
    public static void setLastText(Text label) => label.Node.GetOrAdd<TypeTextComponent>().setLastText();
}
