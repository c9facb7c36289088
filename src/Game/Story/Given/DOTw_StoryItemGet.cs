// These members work, but the game itself does not call them.

using System.Numerics;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>A slower animation for special items: the screen darkens, then the item grows out of the light.</summary>
public sealed partial class DOTw_StoryItemGet
{
    private const float ComeSeconds = 0.35f;
    private const float GrowSeconds = 1f;
    private const float GrownSize = 0.85f;

    public Node rtfBackground = null!;              // set by the template
    public Node rtfImg_Item = null!;

    private Sequence? _slowReveal;

    /// <summary>Starts the slower animation. A second call completes it at once.</summary>
    public void InitAnimation()
    {
        if (_slowReveal is not null)
        {
            _slowReveal.Complete();
            return;
        }
        rtfBackground.Scale = new Vector2(1f, 0f);
        rtfImg_Item.Scale = Vector2.Zero;
        _slowReveal = new Sequence(Node)
            .Append(cgThisPopup.Node.Fade(0f, 1f, ComeSeconds, Ease.Linear))
            .Append(rtfBackground.ScaleTo(Vector2.One, ComeSeconds, Ease.InCirc))
            .Append(rtfImg_Item.ScaleTo(GrownSize, GrowSeconds, Ease.OutBack));
    }

    /// <summary>From now on a tap completes the slower animation.</summary>
    public void initObj()
    {
        Node.SetActive("common_tap", false);
        uibScreenTap.Interactable = true;
        uibScreenTap.Clicked += () => _slowReveal?.Complete();
    }
}
