using System.Collections;
using System.Numerics;

namespace Game.Debug;

internal static class Screenshots
{
    private const int FramesToDraw = 3;

    /// <summary>What is seen behind a panel.</summary>
    public static IEnumerator Take(Node panel, Action<Photo> taken)
    {
        Vector2 place = panel.AnchoredPosition;
        panel.AnchoredPosition = place + new Vector2(0f, 2 * Screen.Size.Y);
        for (int frame = 0; frame < FramesToDraw; frame++)
            yield return null;
        taken(Device.Current.TakePhoto());
        panel.AnchoredPosition = place;
    }
}
