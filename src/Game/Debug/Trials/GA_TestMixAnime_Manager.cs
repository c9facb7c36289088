using Game.Story;
using Game.Ui;

namespace Game.Debug;

/// <summary>Steps through faces and mouths at the same time: each has its own track.</summary>
public class GA_TestMixAnime_Manager : SpineBase
{
    private const int Body = 0;
    private const int Mouth = 1;

    private const string Talk = "talk";

    // Set by the template
    public List<string> strAnimeNoAry = [];
    public List<string> strVoiceAry = [];
    public List<string> strDefoMouth = [];

    private int _nextFace;
    private int _nextVoice;
    private int _nextMouth;

    /// <summary>Shows the next face and plays the next line.</summary>
    [FromContent]
    public void changeAnime_Test()
    {
        skanime.Play(Next(strAnimeNoAry, ref _nextFace), Body);
        skanime.Play(Talk, Mouth, loops: false);
        AudioExtentions.Play($"voice/{Next(strVoiceAry, ref _nextVoice)}");
    }

    /// <summary>Shows the next face with the next mouth.</summary>
    [FromContent]
    public void defoMouthSet()
    {
        skanime.Play(Next(strAnimeNoAry, ref _nextFace), Body);
        skanime.Play(Next(strDefoMouth, ref _nextMouth), Mouth);
    }

    /// <summary>Shows the next face after the current animation.</summary>
    [FromContent]
    public void nextAnimePlay()
    {
        skanime.Then(Next(strAnimeNoAry, ref _nextFace), Body);
        skanime.Then(Talk, Mouth);
    }

    /// <summary>Starts again after the last one.</summary>
    private static string Next(List<string> names, ref int number) => names[number++ % names.Count];

    /// <summary>Plays the sound of a clip's event as the only voice.</summary>
    protected override void OnSpineEvent(PuppetEntry entry, PuppetEvent fired)
    {
        if (fired.Sound != "")
            AudioManager.AudioManagerInstance?.PlayVoice(fired.Sound, onlyOneVoice: true, autoSetData: true);
    }
}

/// <summary>Shows a person frightened, angry, and both in turn.</summary>
public sealed class GA_TestMai_Manager : SpineBase
{
    private static readonly Color Shade = new(0.4f, 0.4f, 0.4f);

    [FromContent]
    public void bikkuri() => skanime.Play("03", loops: false);

    [FromContent]
    public void idor() => skanime.Play("idle", loops: true);

    [FromContent]
    public void oko() => skanime.Play("04", loops: false);

    [FromContent]
    public void oko_bikkuri()
    {
        oko();
        skanime.Then("03", loops: false);
        skanime.Then("04", loops: false);
    }

    [FromContent]
    public void changeColoer() => skanime.Color = Shade;
}
