using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Animates a person's puppet as a script says: the face on one track, the mouth on another, and the hands while it speaks.</summary>
public sealed partial class CharaAnimationBase : ExtendedBehaviour
{
    private const int FaceTrack = 0;
    private const int MouthTrack = 1;
    private const int HandsTrack = 2;
    internal const string CalmLoop = "01b";
    internal const string Hand = "hold";
    private const float UsualMix = 0.2f;
    private const float HandsMix = 0.4f;
    private const float SoundVolume = 0.3f;

    /// <summary>People who have only one costume.</summary>
    private static readonly string[] DefaultSkins = ["03", "04", "07", "39", "54"];

    // Set by the template
    public Puppet skanime = null!;

    /// <summary>Small movements now and then, while the person is calm and does not speak.</summary>
    public Gesture habit = null!;

    private TalkUIController? _box;
    private bool _speaks;
    private bool _isBusy;

    /// <summary>Splits "01+paper" into the face and what the hand holds; null for the usual thing.</summary>
    public static (string Face, string? Held) CutFace(string cell) => cell.Split('+') is [var face, var held, ..] ? (face, held) : (cell, null);

    /// <summary>Plays a face, then keeps it: after "23a" the clip "23b" loops.</summary>
    public void setAnim(string face, bool loops = false, bool zeroMix = false)
    {
        if (face == "")
            return;
        (face, string? held) = CutFace(face);
        skanime.Show(Hand, held);
        _isBusy = held is not null;
        skanime.Stop(habit.Track);
        bool isCut = zeroMix || Scenes.Active is nameof(SceneName.Home) or nameof(SceneName.Gallery);
        if (skanime.Play(face, FaceTrack, loops, isCut ? 0f : UsualMix) is not null)
            skanime.Then($"{BaseOf(face)}b", FaceTrack, loops: true, mixSeconds: 0f);
    }

    /// <summary>
    /// Plays a mouth. One with a "#" loops while the line types itself, and in the lobby until it is closed; "v" plays the one that was made for the voice.
    /// </summary>
    public void setAnimMouse(string mouth, string voice)
    {
        if (mouth == "")
            return;
        bool speaks = Scenes.Active is nameof(SceneName.StoryGame) or nameof(SceneName.Home) && mouth.Contains('#');
        EndSpeech();
        skanime.Play(mouth == "v" ? $"voice/{voice}" : mouth, MouthTrack, loops: speaks);
        if (!speaks)
            return;
        _speaks = true;
        skanime.Play("hands", HandsTrack, loops: true, HandsMix);
    }

    /// <summary>The same for pages about people: a face can be a plain number, and "-" leaves the mouth as it is.</summary>
    public void SetFaceAndMouth(string face, string mouth)
    {
        setAnim(int.TryParse(face, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? number.ToString("00", CultureInfo.InvariantCulture)
            : face);
        if (mouth != "-")
            setAnimMouse(mouth, "");
    }

    /// <summary>Closes the mouth if it speaks.</summary>
    public void setMouseLoopStop()
    {
        if (!_speaks)
            return;
        skanime.Current(MouthTrack)?.GoToEnd();
        EndSpeech();
    }

    /// <summary>Resets face and mouth to how they are before the first line.</summary>
    public void initMainChara()
    {
        EndSpeech();
        setAnim("01", zeroMix: true);
        skanime.Play("a", MouthTrack, mixSeconds: 0f);
    }

    public void Start_Gallery() => initMainChara();

    public void setAnimPause() => skanime.TimeScale = 0f;

    public void setAnimRestart() => skanime.TimeScale = 1f;

    public void changeSkin(string skin)
    {
        if (skanime.Skin != skin && !DefaultSkins.Contains(skin))
            skanime.Skin = skin;
    }

    protected override void OnCreated() => skanime.EventFired += PlaySound;

    protected override void OnUpdate(float delta)
    {
        if (_speaks && Scenes.Active == nameof(SceneName.StoryGame) && IsLineWhole())
            EndSpeech();
        habit.Enabled = !_speaks && !_isBusy && skanime.Current(FaceTrack)?.Name == CalmLoop;
    }

    protected override void OnDisabled() => EndSpeech();

    private static string BaseOf(string face) => face.Length != 3 ? face : face[2] == '-' ? "01" : face[..2];

    private static void PlaySound(PuppetEntry entry, PuppetEvent fired)
    {
        if (fired.Name.StartsWith("spine_chara/", StringComparison.Ordinal))
            AudioExtentions.Play(fired.Name, sound => AudioExtentions.SetVolume(sound, SoundVolume));
    }

    private bool IsLineWhole()
    {
        if (!_box.Exists())
            _box = Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<GameMainController>()?._TalkUI;
        return _box is null or { bStartTalk: true };
    }

    /// <summary>The mouth closes when its present loop ends.</summary>
    private void EndSpeech()
    {
        if (!_speaks)
            return;
        _speaks = false;
        skanime.Then("a", MouthTrack);
        skanime.Stop(HandsTrack, HandsMix);
    }
}
