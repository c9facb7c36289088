using System.Collections;
using Game.App;
using Game.Ui;

namespace Game.Gacha;

/// <summary>Announces a complete card in letters of light, and fades out.</summary>
public sealed class Gacha_CompEffect : ExtendedBehaviour<SceneBaseManager>
{
    // Set by the template
    public Node goComplete = null!;
    public Node goCompleteW = null!;
    public Node goCircleEffect = null!;
    public Node goKiraStar = null!;

    public void completeEffectPlay() => Run(Play());

    protected override void OnStart() => completeEffectPlay();

    private IEnumerator Play()
    {
        yield return Waits.Seconds(0.8f);
        goComplete.Active = true;
        goComplete.ScaleTo(1f, 0.8f, Ease.InExpo);
        yield return Waits.Seconds(0.8f);
        AudioExtentions.Play("ui/cracker");
        goCircleEffect.Active = true;
        goCircleEffect.ScaleTo(5f, 0.6f);
        goCircleEffect.FadeTo(0f, 0.6f);
        goKiraStar.Active = true;
        goCompleteW.Active = true;
        goCompleteW.ScaleTo(1.5f, 0.5f, Ease.OutQuart);
        goCompleteW.FadeTo(0f, 0.5f, Ease.Linear);
        yield return Waits.Seconds(0.5f);
        compTextKira();
        yield return Waits.Seconds(1.5f);
        goComplete.FadeTo(0f, 0.5f);
        goComplete.ScaleTo(3f, 0.5f);
        yield return Waits.Seconds(0.5f);
        Gacha_CompAnime.Current?.baseImgKiraEffect();
        Node.Destroy();
    }

    private void compTextKira()
    {
        Shine shine = goComplete.Get<Shine>()!;
        Tween.To(goComplete, () => shine.Place, place => shine.Place = place, 1f, 0.5f, Ease.Linear).From(0f);
    }
}
