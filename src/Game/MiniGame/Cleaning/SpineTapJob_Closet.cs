using Game.App;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>小滿 on the stage of the wardrobe, in the outfit that is being looked at.</summary>
public sealed class SpineTapJob_Closet : ExtendedBehaviour
{
    private const float MixSeconds = 0.5f;

    public Node goSkinParent = null!;                   // set by the template

    private Puppet? _person;

    public void EnableObjectt(bool isShown)
    {
        _person ??= goSkinParent.AddChildFromAssetbundle("mg_spine_neko", "MiniGame/mg_spine_neko/Template/SkeletonGraphic_neko")?.GetBelow<Puppet>(includeHidden: true);
        goSkinParent.Active = isShown;
    }

    /// <param name="skin">Its number, such as "03".</param>
    public void Move_PlayFront(string skin)
    {
        if (_person is not { } person)
            return;
        person.Skin = skin;
        if (!person.IsPlaying("move/walk_l"))
            person.Play("move/walk_l", loops: true, mixSeconds: MixSeconds);
    }
}
