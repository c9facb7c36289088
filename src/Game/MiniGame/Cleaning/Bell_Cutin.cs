using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>
/// The scene after the bell: a door opens, and a helper stands in it. Clips hold the animation; this class adds who comes, what he says, and the sounds.
/// </summary>
public sealed class Bell_Cutin : ExtendedBehaviour<SM_MiniGame>
{
    private const float FadeSeconds = 0.2f;
    private const float EnterSeconds = 0.25f;
    private const float ScissorsAfter = 0.74f;
    private const float ReadSeconds = 1.2f;
    private const float ReadSecondsPerLetter = 0.07f;
    private const int Osoto = 5;

    private static readonly string[] Names = ["atori", "manager", "menou", "ruri", "osoto"];

    // Set by the template
    public Puppet skaDoorBg = null!;
    public Puppet skaNeko = null!;
    public Node skaHelp = null!;
    public Node Line = null!;

    private int _helpCharaNo;

    /// <summary>The name of a helper by his number, starting with 1; empty for none.</summary>
    public static string GetCharaName(int helpCharaNo) => helpCharaNo >= 1 && helpCharaNo <= Names.Length ? Names[helpCharaNo - 1] : "";

    public void PlayAnimation(int helpCharaNo, bool isGold, Action endAction)
    {
        _helpCharaNo = helpCharaNo;
        bool isOsoto = helpCharaNo == Osoto;
        (string clip, float comesAfter) = isOsoto ? ("cutin_osoto", 0.95f) : isGold ? ("cutin_gold", 2.3f) : ("cutin_silver", 1.2f);
        skaNeko.Skin = TapJobGame_MainManager.SelectSkinID.Replace(MiniGameEx.Skin, "", StringComparison.Ordinal);
        skaNeko.EventFired += (_, fired) => Ring(fired.Name);
        skaNeko.Play(clip, loops: false, mixSeconds: 0f);
        if (isOsoto)
            Wait(ScissorsAfter, () => AudioExtentions.Play("se/scissors"));
        Run(PlayScene(skaDoorBg.Play(clip, loops: false, mixSeconds: 0f), comesAfter, endAction));
    }

    /// <summary>While hidden, its animation would stop and never finish, so it is removed.</summary>
    protected override void OnDisabled() => Node.Destroy();

    private IEnumerator PlayScene(PuppetEntry? door, float comesAfter, Action endAction)
    {
        yield return Waits.Seconds(comesAfter);
        string words = SceneManager.CSV_UI.GetValueOrDefault($"Bell_{GetCharaName(_helpCharaNo)}", "");
        Enter(words.BreakLineReplacement());
        yield return Waits.Seconds(ReadSeconds + ReadSecondsPerLetter * words.Length);
        yield return Waits.Until(() => door is not { IsComplete: false, IsOver: false });
        yield return Node.FadeTo(0f, FadeSeconds, Ease.Linear);
        endAction();
        Node.Destroy();
    }

    /// <summary>Shows the helper with a step forward. 立秋 is already there, because she has cut her way in.</summary>
    private void Enter(string words)
    {
        Puppet person = skaHelp.Part<Puppet>("Person");
        person.Skeleton = GetCharaName(_helpCharaNo);
        person.Play("02b", mixSeconds: 0f);
        skaHelp.Active = true;
        Line.Active = words != "";
        Line.Part<Text>("Text").Value = words;
        Line.Fade(0f, 1f, EnterSeconds);
        if (_helpCharaNo == Osoto)
            return;
        Vector2 place = skaHelp.AnchoredPosition;
        skaHelp.AnchoredPosition += new Vector2(0f, -60f);
        skaHelp.MoveTo(place, EnterSeconds);
        skaHelp.Scale = new Vector2(0.94f);
        skaHelp.ScaleTo(1f, EnterSeconds);
        skaHelp.Fade(0f, 1f, EnterSeconds);
    }

    private void Ring(string eventName)
    {
        if (eventName is not ("se_bell" or "bell_again"))
            return;
        AudioExtentions.Play("ui/bell");
        if (eventName != "se_bell")
            return;
        Device.Current.Vibrate(Haptic.Failure);
        string voice = _helpCharaNo == Osoto ? "ch5_17_010_osoto" : $"{GetCharaName(_helpCharaNo)}_i_01";
        AudioExtentions.Play("voice_minigame", $"voice_minigame/{voice}");
    }
}
