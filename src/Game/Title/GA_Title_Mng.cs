using System.Numerics;
using Game.App;

namespace Game.Title;

/// <summary>
/// A title that moves: two figures, one seen from the front of the screen and one from behind it, each in as many movements as the story has gone on.
/// </summary>
public sealed class GA_Title_Mng : ExtendedBehaviour
{
    private const string AllClear = "all_clear";
    private const float MixSeconds = 0.1f;
    private const float AllClearHeight = 1132f;
    private const float AllClearWay = -1125f;

    private static readonly string[] Crowd = ["tagata", "kuro", "shiro"];

    /// <summary>Each clip plays on the track of its place, over and over.</summary>
    private static readonly Dictionary<string, (string[] Front, string[] Behind)> Patterns = new(StringComparer.Ordinal)
    {
        ["defo"] = (["Bg"], []),
        ["ed3"] = (["Bg", "Mai"], []),
        ["ed6"] = (["Bg", "Mai", "Imigo", .. Crowd], []),
        ["ed9"] = (["Bg", "Mai", "Imigo_ed9", .. Crowd], []),
        ["ed12"] = (["Bg", "Mai_ed12", "Imigo_ed12", .. Crowd], []),
        ["ura_defo"] = ([], ["Bg"]),
        ["ura_2_1"] = ([], ["Bg", "yuma", "ima", .. Crowd]),
        ["ura_2_8"] = ([], ["Bg", "yuma", "ima_2_8", .. Crowd]),
        [AllClear] = (["Bg", "Mai_ed12", "Imigo_ed12", .. Crowd], ["Bg", "yuma", "ima_2_8", .. Crowd]),
    };

    // Set by the template
    public Puppet skanime = null!;
    public Puppet skanime_ura = null!;
    public Node goTitle = null!;
    public Node goUraTitle = null!;
    public Node trsMove_Allclear = null!;
    public Node goRedPointUnder = null!;
    public Node goRedPointUp = null!;
    public string[] strTitlePetern = [];

    private string _shown = "";
    private bool _isMoving;

    /// <summary>Shows one of the patterns, unless it is there already or the end is just passing by.</summary>
    [FromContent]
    public void ChangeTitleView(int pattern)
    {
        if (_isMoving || strTitlePetern[pattern] == _shown)
            return;
        _shown = strTitlePetern[pattern];
        for (int track = 0; track < Patterns[AllClear].Front.Length; track++)
        {
            skanime.Stop(track, MixSeconds);
            skanime_ura.Stop(track, MixSeconds);
        }
        goTitle.LocalPosition = goUraTitle.LocalPosition = Vector2.Zero;
        trsMove_Allclear.LocalPosition = trsMove_Allclear.LocalPosition with { Y = 0f };
        change_title(_shown);
    }

    /// <summary>Moves from the one title down to the other, which then stays alone.</summary>
    [FromContent]
    public void PlayMoveAllClear()
    {
        _isMoving = true;
        trsMove_Allclear.MoveYTo(AllClearWay, 10f, Ease.InOutQuad).Delay(3f);
        Wait(11f, () =>
        {
            redParticleScreen(isUnder: true);
            _isMoving = false;
            Wait(2f, goUraTitle.Destroy);
        });
    }

    public void change_title(string pattern)
    {
        if (!Patterns.TryGetValue(pattern, out (string[] Front, string[] Behind) clips))
            return;
        bool isAllClear = pattern == AllClear;
        Play(skanime, clips.Front);
        Play(skanime_ura, clips.Behind);
        titleObjOnOff(isReverse: clips.Front.Length == 0, isAllClear);
        if (isAllClear)
            goTitle.LocalPosition = goTitle.LocalPosition with { Y = AllClearHeight };
        redParticleScreen(isUnder: clips.Front.Length > 0);
        if (isAllClear)
            goRedPointUnder.Active = goRedPointUp.Active = false;
    }

    private static void Play(Puppet puppet, string[] clips)
    {
        for (int track = 0; track < clips.Length; track++)
            puppet.Play(clips[track], track, loops: true);
    }

    private void titleObjOnOff(bool isReverse, bool isAllClear)
    {
        goTitle.Active = !isReverse || isAllClear;
        goUraTitle.Active = isReverse || isAllClear;
    }

    private void redParticleScreen(bool isUnder)
    {
        goRedPointUnder.Active = isUnder;
        goRedPointUp.Active = !isUnder;
    }
}
