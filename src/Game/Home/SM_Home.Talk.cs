using System.Collections;
using System.Numerics;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Game.Home;

/// <summary>
/// The people in the lobby, one or two, and what they say: a line, or a line and an answer. Each dialogue starts and ends with neutral faces, and any button
/// ends it.
/// </summary>
public sealed partial class SM_Home
{
    private const float StaySeconds = 1.5f;
    private const float BeforeAnswerSeconds = 0.7f;
    private const float BubbleSeconds = 0.3f;
    private const float BeforeWords = 0.15f;
    private const float AfterWords = 0.1f;
    private const float ReturnSeconds = 2.5f;
    private const float SecondsOfALetter = 0.03f;
    private const string CalmLoop = CharaAnimationBase.CalmLoop;
    private const string Closed = "a";

    /// <summary>The height of all puppets, and their offset below their position.</summary>
    private const float DrawnHeight = 1200f;
    private const float DrawnDepth = 667f;

    /// <summary>The height of the tallest person on screen; all feet are at the same level below the centre.</summary>
    private const float HeightOfOne = 1330f;
    private const float HeightOnTablet = 1530f;
    private const float HeightOfTwo = 1260f;
    private const float Ground = 832f;

    /// <summary>Two people are centred in the space beside the buttons.</summary>
    private const float MiddleOnWide = 80f;
    private const float MiddleOnOthers = -30f;

    // Set by the scene file
    public Node Character = null!;
    public UIButton CharacterButton = null!;
    public Image goCharacterComment = null!;

    private Routine? _comment;
    private bool _areCalmingDown;
    private float _voiceSeconds;
    private string _who = "";

    private List<CharaAnimationBase> People => [.. Standing.listShowChara.Select(person => person.Get<CharaAnimationBase>()!)];

    private GameCharacterStandingController Standing => Get<GameCharacterStandingController>()!;

    private Text Words => goCharacterComment.Node.Part<Text>("Text");

    /// <summary>Adds the selected people to the room if necessary, and lets them speak.</summary>
    /// <param name="isReload">True if other people may have been selected. If the same are still there, they just stay.</param>
    public void CharacterSetting(bool isCommentStart, bool isReload)
    {
        CharacterButton.SetListener(() => CharacterSetting(isCommentStart: true, isReload: false));
        CharacterData[] people = ChosenPeople();
        GameCSVData[] lines = people is [var first, var second]
            ? HomeTalk.ChooseOfPair(Settings.GetList_HomeComment_PairData(), first.SystemTag, second.SystemTag, World.Current.Chance)
            : HomeTalk.Choose(Settings.GetList_HomeComment_OnlyData(), people[0].SystemTag, World.Current.Chance);
        string who = string.Join('_', people.Select(person => person.SystemTag));
        if ((isReload && who != _who) || Standing.listShowChara.Count == 0)
        {
            Place(people, lines);
            _who = who;
        }
        if (!isCommentStart || _areCalmingDown || lines.Length == 0)
            return;
        SkipAm();
        _comment = Run(Comment(lines, people));
    }

    /// <summary>Ends the current dialogue.</summary>
    public void SkipAm()
    {
        if (_comment is not { IsOver: false })
            return;
        _comment.Stop();
        Tween.KillAllOf(goCharacterComment.Node);
        CloseBubble();
        AudioManager.AudioManagerInstance?.StopVoice(0f);
        Run(Create_ResetSequence(People));
    }

    /// <summary>The background colour of a speaker's name.</summary>
    public static Color ReturnCharacterColor(string tag) => tag switch
    {
        "neko" => GlobalColor.Char_neko,
        "atori" => GlobalColor.Char_atori,
        "manager" => GlobalColor.Char_manager,
        "menou" => GlobalColor.Char_menou,
        "ruri" => GlobalColor.Char_ruri,
        "osoto" => GlobalColor.Char_osoto,
        "kiriko" => GlobalColor.Char_kiriko,
        "ando" => GlobalColor.Char_ando,
        "kyoko" => GlobalColor.Char_kyoko,
        "toru" => GlobalColor.Char_toru,
        "kanekono" => GlobalColor.Char_kanekono,
        "hellmonkey" => GlobalColor.Brown,
        _ => GlobalColor.AlphaZero,
    };

    /// <summary>Returns the person to whom a costume number belongs.</summary>
    public static string convertCharaNumToName(string number) =>
        StandingRules.TemplateOf(number) is var template && template != number ? StandingRules.PersonOf(template) : number;

    /// <summary>Returns one or two people; for a new player, the first of the list.</summary>
    private static CharacterData[] ChosenPeople()
    {
        if (!Settings.GetCharacterStatusArray().Contains(HomeStatus_Character.SetFirst))
        {
            Settings.UpdateStatusOfHomeCharacter(0, HomeStatus_Character.SetFirst);
            Settings.SetStatusOfHomeCharacter();
        }
        List<CharacterData> all = Settings.GetList_CharacterData();
        CharacterData first = all.Find(person => Settings.GetStatusOfCharacter(person.Index) == HomeStatus_Character.SetFirst) ?? all[0];
        return all.Find(person => Settings.GetStatusOfCharacter(person.Index) == HomeStatus_Character.SetSecond) is { } second ? [first, second] : [first];
    }

    /// <summary>Returns a copy of the line with neutral faces and closed mouths.</summary>
    private static GameCSVData Clone(GameCSVData row)
    {
        GameCSVData copy = row.Clone();
        (copy.Index_A_Face, copy.Index_B_Face) = (CalmLoop, CalmLoop);
        (copy.Index_A_Mouth, copy.Index_B_Mouth) = (Closed, Closed);
        copy.Index_Voice = "";
        return copy;
    }

    private void Place(CharacterData[] people, GameCSVData[] lines)
    {
        SkipAm();
        Standing.destroyAllChara();
        GameCSVData row = lines.Length > 0
            ? lines[0]
            : new GameCSVData { Index_A_StandChara = people[0].FilePath, Index_B_StandChara = people.ElementAtOrDefault(1)?.FilePath ?? "" };
        Standing.showChara(Clone(row));
        OnScreenChanged();
    }

    /// <summary>Scales people to the shape of the screen.</summary>
    protected override void OnScreenChanged()
    {
        float tallest = People.Select(person => person.skanime.Node.Scale.Y).DefaultIfEmpty(1f).Max();
        bool isAlone = Standing.listShowChara.Count < 2;
        float size = (!isAlone ? HeightOfTwo : Screen.IsTablet ? HeightOnTablet : HeightOfOne) / (DrawnHeight * tallest);
        float aside = isAlone ? 0f : FlexibleUIController.isChangePanelSizeDelta ? MiddleOnWide : MiddleOnOthers;
        Character.Scale = new Vector2(size);
        Character.AnchoredPosition = new Vector2(aside, DrawnDepth * size - Ground);
    }

    private IEnumerator Comment(GameCSVData[] lines, CharacterData[] people)
    {
        List<CharaAnimationBase> persons = People;
        yield return Waits.While(() => _areCalmingDown);
        for (int i = 0; i < lines.Length; i++)
        {
            GameCSVData line = lines[i];
            string name = Array.Find(people, person => person.SystemTag == line.Index_Name)?.GameName ?? "";
            yield return Create_CharaCommentSequence(line, name, isSolo: people.Length == 1, persons);
            persons.ForEach(person => person.setMouseLoopStop());
            yield return CloseSequence(isAnswered: i < lines.Length - 1);
        }
        yield return Create_ResetSequence(persons);
    }

    /// <summary>Opens the bubble, changes the face, and types the line while its voice plays.</summary>
    private Sequence Create_CharaCommentSequence(GameCSVData line, string name, bool isSolo, List<CharaAnimationBase> persons)
    {
        Node bubble = goCharacterComment.Node;
        string side = isSolo ? "center" : line.Index_Name == convertCharaNumToName(line.Index_A_StandChara) ? "left" : "right";
        goCharacterComment.Sprite = AtlasHome($"home_txt_{side}");
        bubble.Part<Image>("txt_name_image").Color = ReturnCharacterColor(line.Index_Name);
        bubble.Part<Text>("txt_name_image/Text_name").Value = name;
        Words.Value = line.Index_Serif.BreakLineReplacement();
        Words.ShownLetters = 0;
        bubble.Scale = default;
        float seconds = (0.5f * PPManager.GetFloat(PPKey.float_Option_fTextSpeed_Value) + SecondsOfALetter) * Words.Letters.Length;
        return new Sequence(bubble)
            .Append(bubble.ScaleTo(1f, BubbleSeconds))
            .Interval(BeforeWords)
            .Callback(() => Act(line, persons))
            .Append(Tween.To(bubble, () => 0f, share => Words.ShownLetters = (int)(share * Words.Letters.Length), 1f, seconds, Ease.Linear));
    }

    private void Act(GameCSVData line, List<CharaAnimationBase> persons)
    {
        (string Face, string Mouth)[] parts = [(line.Index_A_Face, line.Index_A_Mouth), (line.Index_B_Face, line.Index_B_Mouth)];
        for (int i = 0; i < Math.Min(persons.Count, parts.Length); i++)
        {
            persons[i].setAnim(parts[i].Face);
            persons[i].setAnimMouse(parts[i].Mouth, line.Index_Voice);
        }
        AudioExtentions.Play($"voice/{line.Index_Voice}", voice => _voiceSeconds = voice is null ? _voiceSeconds : AudioExtentions.ReturnLength(voice));
    }

    /// <summary>Keeps the line on screen for a while; less if there is an answer.</summary>
    private IEnumerator CloseSequence(bool isAnswered)
    {
        yield return Waits.Seconds(AfterWords + _voiceSeconds + (isAnswered ? BeforeAnswerSeconds : StaySeconds));
        yield return CloseBubble();
        yield return Waits.Seconds(BubbleSeconds);
    }

    private Tween CloseBubble()
    {
        Words.Value = "";
        return goCharacterComment.Node.ScaleTo(default(Vector2), BubbleSeconds);
    }

    /// <summary>Closes mouths and resets faces. Some people have a clip for it, and the next line waits for that.</summary>
    private IEnumerator Create_ResetSequence(List<CharaAnimationBase> persons)
    {
        _areCalmingDown = true;
        bool takesTime = false;
        foreach (CharaAnimationBase person in persons)
        {
            string face = person.skanime.Current()?.Name ?? CalmLoop;
            string back = $"{face[..Math.Min(2, face.Length)]}-";
            bool returns = !face.Contains('-') && person.skanime.Has(back);
            if (returns)
                person.skanime.Play(back, loops: false);
            else
                person.setAnim(CalmLoop);
            person.setAnimMouse(Closed, "");
            takesTime |= returns;
        }
        if (takesTime)
        {
            yield return Waits.Seconds(ReturnSeconds);
            persons.FindAll(person => person.Exists() && person.skanime.Current()?.Name != CalmLoop).ForEach(person => person.setAnim(CalmLoop));
        }
        _areCalmingDown = false;
    }
}
