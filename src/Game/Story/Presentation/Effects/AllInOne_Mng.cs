using Game.App;

namespace Game.Story;

/// <summary>Distorts its picture like moving water, then fades it out. Meanwhile holding the text box does not fast-forward.</summary>
public sealed class AllInOne_Mng : ExtendedBehaviour<SM_StoryGame>
{
    private const float Most = 0.5f;
    private const float RippleSeconds = 2f;
    private const float FadeSeconds = 1.5f;

    protected override void OnStart()
    {
        Image picture = Node.Get<Image>()!;
        SetFastLock(true);
        new Sequence(Node)
            .Append(Tween.To(Node, () => picture.Distortion, value => picture.Distortion = value, Most, RippleSeconds))
            .Append(picture.FadeTo(0f, FadeSeconds))
            .OnKill(() => SetFastLock(false));
    }

    private void SetFastLock(bool isOn)
    {
        if (SceneManager.Exists() && SceneManager.EffectController.Exists())
            SceneManager.EffectController.bFastLock = isOn;
    }
}
