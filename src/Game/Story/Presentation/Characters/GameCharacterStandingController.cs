using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>
/// The people of the scene, and the close-up character beside the dialogue box. Each row says who is there; people who stay from the row before only change
/// their faces.
/// </summary>
public sealed partial class GameCharacterStandingController : ExtendedBehaviour<SM_StoryGame>
{
    internal const float FadeSeconds = 0.3f;
    private const float FastFadeSeconds = 0.1f;
    private const string Masked = "99-";

    /// <summary>Position of the close-up's puppet in its template.</summary>
    private static readonly Vector2 CloseUpPlace = new(0f, -126f);

    /// <summary>Scale and position of the shadow behind a person in a portrait, relative to the person.</summary>
    private const float ShadowSize = 1.12f;
    private static readonly Vector2 ShadowPlace = new(-70f, 0f);
    private static readonly Color ShadowColor = new(0.1f, 0.08f, 0.18f);

    // Set by the scene file
    public Node Panel_SubCharacter = null!;
    public Node Panel_MainCharacter = null!;

    private Standing[] _row = [];
    private Standing? _self;
    private Node? _closeUp;
    private readonly List<string> _gone = [];
    private bool _isSomebodyInFront;
    private bool _isMasked;
    private bool _isCloseUpHidden;

    /// <summary>The voice of the row. It moves the mouths.</summary>
    public string Index_Voice { get; set; } = "";

    /// <summary>In the order in which they entered.</summary>
    public List<Node> listShowChara { get; } = [];

    private Node? InFront => listShowChara.MaxBy(person => Puppeteer(person).skanime.Order ?? 0);

    public void showChara(GameCSVData row)
    {
        string[] before = [.. _row.Select(person => person.Number)];
        _row = PeopleOf(row);
        Index_Voice = row.Index_Voice;
        resetAllFaceMouth();
        ShowCloseUp(row.Index_Main_StandChara, row.Index_Main_Face, row.Index_Main_Mouth);

        string[] numbers = [.. _row.Select(person => person.Number)];
        _gone.Clear();
        foreach (string left in before.Except(numbers))
            Remove(left);
        Vector2[] spots = SpotsOf(numbers, row);
        for (int slot = 0; slot < _row.Length; slot++)
        {
            if (!StandingRules.IsNobody(numbers[slot]))
                makeCharaRoot(_row[slot], spots[slot], row.Index_CharacterKey);
        }
    }

    /// <summary>Puts the people of the next row who have no entrance in their places, silent, before that row begins.</summary>
    public void StandReady(GameCSVData row)
    {
        Standing[] people = PeopleOf(row);
        Vector2[] spots = SpotsOf([.. people.Select(person => person.Number)], row);
        for (int slot = 0; slot < people.Length; slot++)
        {
            if (people[slot] is not { Effect: "", Number: var number } || StandingRules.IsNobody(number))
                continue;
            if (Find(number) is { } present)
            {
                Put(present, spots[slot]);
                continue;
            }
            makeCharaRoot(people[slot] with { Mouth = "a" }, spots[slot], "");
            if (Find(number) is { } person)
                Fader(person).changeAlpha(1f);
        }
    }

    /// <summary>Creates a person for developers to look at. No row removes it.</summary>
    public Node? makeCharaRootDebug(string number, string face, string mouth, int place, string effect)
    {
        if (StandingRules.IsNobody(number) || Create(number, Panel_SubCharacter) is not { } person)
            return null;
        var spot = new Vector2(StandingRules.SpotsOf([place])[0], 0f);
        if (!setCharaEffect(person, CharaEffect.Parse(effect), spot))
            Put(person, spot);
        Puppeteer(person).setAnim(face);
        Puppeteer(person).setAnimMouse(mouth, Index_Voice);
        return person;
    }

    /// <summary>
    /// Shows the person in front once more, before a larger shadow of him, since the scene itself is blurred behind a popup. If nobody is there, it is the
    /// close-up character.
    /// </summary>
    public void Portray(Node place)
    {
        place.DestroyChildren();
        Node? front = InFront;
        Standing? seen = front is null ? _self : Array.Find(_row, person => !StandingRules.IsNobody(person.Number) && Find(person.Number) == front);
        if ((front ?? _closeUp) is not { } somebody || seen is not { } standing)
            return;
        if (Create(standing.Number, place) is { } shadow)
        {
            Puppet puppet = Puppeteer(shadow).skanime;
            puppet.Color = ShadowColor;
            puppet.Node.Scale *= ShadowSize;
            shadow.AnchoredPosition = ShadowPlace;
        }
        if (Create(standing.Number, place) is { } person)
        {
            person.Get<LitByPlace>()!.Init(SceneManager.BackgroundController, somebody);
            Puppeteer(person).setAnim(standing.Face);
        }
    }

    /// <summary>Removes everybody. The next row brings its people back with their entrances.</summary>
    /// <param name="fades">They fade out with the dialogue box, unless a film or a question with a time limit has taken their place.</param>
    public void destroyAllChara(bool fades = false)
    {
        foreach (Node person in listShowChara.Append(_closeUp).OfType<Node>())
        {
            if (fades && Panel_SubCharacter.Active)
                Fader(person).FadeAway(FadeSeconds).OnDone(person.Destroy);
            else
                person.Destroy();
        }
        listShowChara.Clear();
        _closeUp = null;
        _self = null;
        _isSomebodyInFront = _isCloseUpHidden = false;
    }

    /// <summary>Closes all mouths.</summary>
    public void resetAllFaceMouth()
    {
        foreach (Node person in listShowChara)
            Puppeteer(person).setMouseLoopStop();
        setMouseLoopStopHub();
    }

    public void setMouseLoopStopHub()
    {
        if (_closeUp is not null)
            Puppeteer(_closeUp).setMouseLoopStop();
    }

    /// <summary>Hides the close-up character until <see cref="onNeko"/>.</summary>
    public void offNeko()
    {
        if (_closeUp is not { Active: true })
            return;
        _closeUp.Active = false;
        _isCloseUpHidden = true;
    }

    public void onNeko()
    {
        if (_closeUp is null || !_isCloseUpHidden)
            return;
        _closeUp.Active = true;
        _isCloseUpHidden = false;
    }

    /// <summary>Fades the close-up character out behind a popup, and in again when it has closed.</summary>
    public void characterActiveHide(bool isShown)
    {
        if (!_closeUp.Exists() || !_closeUp.Active)
            return;
        if (!isShown)
            Fader(_closeUp).FadeAway(FadeSeconds);
        else if (Puppeteer(_closeUp).skanime.Alpha < 1f)
            Fader(_closeUp).changeAlphaFade(FastFadeSeconds);
    }

    private static Standing[] PeopleOf(GameCSVData row) =>
    [
        new Standing(row.Index_A_StandChara, row.Index_A_Face, row.Index_A_Mouth, row.Index_A_Effect),
        new Standing(row.Index_B_StandChara, row.Index_B_Face, row.Index_B_Mouth, row.Index_B_Effect),
        new Standing(row.Index_C_StandChara, row.Index_C_Face, row.Index_C_Mouth, row.Index_C_Effect),
    ];

    private static Vector2[] SpotsOf(string[] numbers, GameCSVData row) =>
        [.. StandingRules.SpotsOf(StandingRules.PlacesOf(numbers, row.Index_AllCaraStand)).Select(x => new Vector2(x, 0f))];

    private static CharaAnimationBase Puppeteer(Node person) => person.Get<CharaAnimationBase>()!;

    private static AlphaForAnimObj Fader(Node person) => person.Get<AlphaForAnimObj>()!;

    /// <summary>One puppet serves for the whole talk: another number only changes its costume.</summary>
    private void ShowCloseUp(string number, string face, string mouth)
    {
        if (StandingRules.IsNobody(number))
        {
            HideCloseUp();
            return;
        }
        bool comesBack = _closeUp is { Active: false };
        if (_closeUp is null && !makeCharaMain(number))
            return;
        if (comesBack)
        {
            _closeUp!.Active = true;
            Fader(_closeUp).changeAlphaFade(FadeSeconds);
        }
        CharaAnimationBase puppeteer = Puppeteer(_closeUp!);
        puppeteer.changeSkin(number);
        if (face != "" && !face.Contains('+') && SceneManager.SaveController.GetFlag(StoryFlag.Hand) is { Length: > 0 } carried)
            face = $"{face}+{carried}";
        _self = new Standing(number, face, "", "");
        puppeteer.setAnim(face, zeroMix: comesBack);
        puppeteer.setAnimMouse(mouth, Index_Voice);
    }

    private bool makeCharaMain(string number)
    {
        _closeUp = Create(number, Panel_MainCharacter);
        if (_closeUp is null)
            return false;
        _closeUp.Scale = new Vector2(SceneManager.fMainToUIScale);
        Puppeteer(_closeUp).skanime.Node.AnchoredPosition = CloseUpPlace;
        Fader(_closeUp).changeAlphaFade(FadeSeconds);
        return true;
    }

    private void HideCloseUp()
    {
        _isCloseUpHidden = false;
        _self = null;
        if (_closeUp is not { Active: true })
            return;
        Puppeteer(_closeUp).initMainChara();
        _closeUp.Active = false;
    }

    private Node? Find(string number)
    {
        string template = StandingRules.TemplateOf(number);
        return listShowChara.Find(person => person.Name.Contains(template, StringComparison.Ordinal));
    }

    private void Remove(string number)
    {
        if (StandingRules.IsNobody(number) || Find(number) is not { } person)
            return;
        listShowChara.Remove(person);
        _gone.Add(StandingRules.PersonOf(person.Name));
        person.Destroy();
    }

    private void makeCharaRoot(Standing standing, Vector2 place, string speaker)
    {
        CharaEffect effect = CharaEffect.Parse(standing.Effect);
        if (Find(standing.Number) is { } person)
        {
            if (standing.Effect == "")
                MoveOver(person, place);
            else
                setCharaEffect(person, effect, place);
            TakeMaskOff(person, standing.Face);
            if (standing.Face != "")
                Puppeteer(person).changeSkin(standing.Number);
            ctrlTalkLayer(person, speaker);
        }
        else if (Create(standing.Number, Panel_SubCharacter) is { } newcomer)
        {
            person = newcomer;
            listShowChara.Add(person);
            PutMaskOn(person, standing.Face);
            foreach (Node other in listShowChara)
                ctrlTalkLayer(other, speaker);
            Appear(person, effect, place);
            if (!setCharaEffect(person, effect, place))
                Put(person, place);
        }
        else
        {
            return;
        }
        Puppeteer(person).setAnim(standing.Face);
        Puppeteer(person).setAnimMouse(standing.Mouth, Index_Voice);
    }

    private Node? Create(string number, Node panel)
    {
        string template = StandingRules.TemplateOf(number);
        Node? person = AssetBundleLoader.Load<Template>("chara", $"Chara/{template}/{template}")?.Create(panel);
        if (person is null)
            return null;
        if (SceneManager.Exists())                      // the lobby uses these people, too
            person.Add<LitByPlace>(lit => lit.Init(SceneManager.BackgroundController, person));
        Puppeteer(person).changeSkin(number);
        return person;
    }

    private void Appear(Node person, CharaEffect effect, Vector2 place)
    {
        if (effect.Name == "" && _gone.Contains(StandingRules.PersonOf(person.Name)))
            Fader(person).changeAlpha(1f);              // the same person in another pose
        else if (effect.Name == "fadein")
            Fader(person).changeAlphaFade(effect.Sound == "" ? effect.FadeSeconds ?? 1f : 1f);
        else if (_isMasked && !AppManager.bFastFlg)
            Fader(person).changeAlpha(1f);
        else if (AppManager.bFastFlg)
            Fader(person).changeAlphaFade(FastFadeSeconds);
        else
        {
            Fader(person).changeAlphaFade(FadeSeconds);
            if (effect.Name == "")
                ComeLikePaper(Puppeteer(person).skanime.Node, place.X);
        }
    }

    /// <summary>Gives a newcomer the mask that his face asks for. The next newcomer without one ends that.</summary>
    private void PutMaskOn(Node person, string face)
    {
        if (face == Masked == _isMasked)
            return;
        _isMasked = !_isMasked;
        person.Find("maskCanvas")?.Active = _isMasked;
    }

    private void TakeMaskOff(Node person, string face)
    {
        if (face == Masked && _isMasked)
            person.Find("maskCanvas")?.Active = false;
    }

    /// <summary>Puts the speaker in front of the others. Until somebody speaks, the first who entered is in front.</summary>
    private void ctrlTalkLayer(Node person, string speaker)
    {
        Puppet puppet = Puppeteer(person).skanime;
        int? order = listShowChara.Count < 2 ? null : StandingRules.OrderOf(person.Name, _closeUp?.Name ?? "", speaker, Index_Voice);
        if (order is null && !_isSomebodyInFront)
            order = StandingRules.Front;
        _isSomebodyInFront |= order == StandingRules.Front;
        puppet.Order = order ?? puppet.Order ?? StandingRules.Base;
    }

    private void Put(Node person, Vector2 place)
    {
        Settle(person);
        person.AnchoredPosition = place;
        person.BringToFront();
    }

    /// <summary>The cells of a row for one person.</summary>
    private readonly record struct Standing(string Number, string Face, string Mouth, string Effect);
}
