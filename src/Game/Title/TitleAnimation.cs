using Game.App;
using Game.Framework.Util;
using Game.Story;

namespace Game.Title;

/// <summary>
/// The picture of the title: a porthole for every person, lit if the player knows the face, and two people at the rail, depending on the chapter. The gallery
/// uses the same pictures.
/// </summary>
public sealed class TitleAnimation : ExtendedBehaviour
{
    private const string LastExtraStage = "shuttle_7";
    private const float DimmedSpotLight = 240f / 255f;

    private static readonly string[] People = ["andou", "atori", "kiriko", "konomi", "kyoko", "manager", "menou", "osoto", "ruri", "toru"];

    /// <summary>For each title number: how the faces are shown (hidden, known, with a red mark, the last one), and who is there beside neko.</summary>
    private static readonly (string Faces, string Partner)[] Titles =
    [
        (". . . . . . . . . .", "manager"),
        (". A . . . A . . . .", "atori"),
        ("A A . . . A A . A .", "osoto"),
        ("A A A . . A A A A .", "ruri"),
        ("A A A . A A A A A A", "menou"),
        ("A A A A A A A A A A", "kiriko"),
        ("A A A A A A A A A A", "osoto"),
        ("A R A A A A A R A A", ""),
        ("A A A A L A A A A A", ""),
    ];

    private const int WithExtraChapter = 5;
    private const int InTheSpotLight = 7;
    private const int AllClear = 8;

    // Set by the template
    public string Atlas_Title = "title";
    public Node goTitleUI = null!;
    public Image imgSpotLight = null!;
    public Node? goBtnShuttleTest;

    private bool _isShuttleCleared;

    public enum Face
    {
        Hidden = 0,
        Before = 1,
        Revealed = 2,
    }

    /// <summary>The templates of the two people on a title, for loading them in advance.</summary>
    public static IEnumerable<string> PairOf(int titleNumber) => titleNumber >= 0 && titleNumber < InTheSpotLight
        ? [Figure(titleNumber + 1, Titles[titleNumber].Partner), Figure(titleNumber + 1, "neko")]
        : [];

    /// <summary>Shows a title by its number. Unknown numbers change nothing.</summary>
    public void ChangeTitle(int titleNumber)
    {
        if (titleNumber < 0 || titleNumber >= Titles.Length)
            return;
        (string faces, string partner) = Titles[titleNumber];
        for (int i = 0; i < People.Length; i++)
        {
            char face = faces[2 * i];
            ChangeFlame(People[i], face == '.' ? Face.Hidden : Face.Revealed, blood: face == 'R', clear: face == 'L');
        }
        goTitleUI.Part("Flames/mv_flame_neko").Active = titleNumber == AllClear;
        if (titleNumber >= WithExtraChapter)
            ChangeFlame_Shuttle();
        ChangeChara_LeftRight(partner, "neko", titleNumber + 1, titleNumber + 1, center: titleNumber == InTheSpotLight, clear: titleNumber == AllClear);
        SpotLight(titleNumber == InTheSpotLight);
    }

    public void ChangeFlame(string character, Face face, bool blood, bool clear)
    {
        string state = face switch
        {
            Face.Hidden => "no",
            Face.Before => "before",
            _ => clear ? "after_clear" : "after",
        };
        Node frame = goTitleUI.Part($"Flames/mv_flame_{character}");
        frame.Get<Image>()!.Sprite = Assets.Sprite($"{Atlas_Title}/mv_flame_{character}_face_{state}");
        if (frame.Find("after_blood") is { } mark)
            mark.Active = blood;
    }

    public void ChangeFlame_Shuttle() => ChangeFlame("hisane", StageDataManager.Instance?.GetStatusOfStage(LastExtraStage) == enumStageStatus.Clear
        ? Face.Revealed
        : Face.Hidden, blood: false, clear: false);

    /// <summary>Sets the people at the rail: two, one in the middle, or none after the end.</summary>
    public void ChangeChara_LeftRight(string right, string left, int rightNumber, int leftNumber, bool center, bool clear)
    {
        bool isPair = !center && !clear;
        goTitleUI.Part("Charas/center").Active = center && !clear;
        Put("Charas/right", isPair ? Figure(rightNumber, right) : "");
        Put("Charas/left", isPair ? Figure(leftNumber, left) : "");
    }

    public void SpotLight(bool isOn)
    {
        goTitleUI.Part("SpotLightShadow").Active = isOn;
        goTitleUI.Part("SpotLight").Active = isOn;
        if (isOn)
            effectSpotLightLoop();
    }

    /// <summary>For developers: toggles whether the extra chapter is cleared.</summary>
    [FromContent]
    public void _DebugChangeShuttle()
    {
        _isShuttleCleared = !_isShuttleCleared;
        StageDataManager progress = StageDataManager.Instance!;
        if (_isShuttleCleared)
            progress.SetFlag_StageClear(LastExtraStage, nextStage: null, lineAnimation: false, debug: false, sync: true);
        else
            progress.SetStoryNormalStageRelease(LastExtraStage, StageReleaseLevel.Opened, sync: true);
        ChangeFlame("hisane", _isShuttleCleared ? Face.Revealed : Face.Hidden, blood: false, clear: false);
        if (goBtnShuttleTest?.Get<Image>() is { } button)
            button.Color = _isShuttleCleared ? Color.White : new Color(121 / 255f, 121 / 255f, 121 / 255f);
    }

    private static string Figure(int number, string character) => $"title/mv_chara_{number:00}_{character}";

    private void Put(string place, string figure)
    {
        Node node = goTitleUI.Part(place);
        node.Active = figure != "";
        if (figure == "" || node.Children.Any(child => $"title/{child.Name}" == figure))
            return;                                     // already there from the start
        node.DestroyChildren();
        Template.Of(figure).Create(node);
    }

    /// <summary>Makes the spotlight flicker.</summary>
    private void effectSpotLightLoop()
    {
        imgSpotLight.Color = Color.White.WithAlpha(World.Current.Chance.NextSingle() < 0.5f ? 1f : DimmedSpotLight);
        Wait(0.05f + 0.05f * World.Current.Chance.NextSingle(), effectSpotLightLoop);
    }
}
