using System.Collections;
using System.Numerics;
using Game.Engagement;

namespace Game.Debug;

internal static class Screenshots
{
    /// <summary>Takes a photo of what is behind a panel.</summary>
    public static IEnumerator Take(Node panel, Action<Photo> taken)
    {
        Vector2 place = panel.AnchoredPosition;
        panel.AnchoredPosition = place + new Vector2(0f, 2 * Screen.Size.Y);
        yield return Photographer.Redraw();
        taken(Device.Current.TakePhoto());
        panel.AnchoredPosition = place;
    }
}
