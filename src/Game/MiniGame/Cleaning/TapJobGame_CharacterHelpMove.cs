using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Moves a helper through the room: in from the right, to five spots, and out again. The player can send him to the last one.</summary>
public sealed class TapJobGame_CharacterHelpMove : TapJobGameAbstract
{
    private const string Ironer = "manager";
    private const float Speed = 1500f;
    private const float SortingOrder_Padding = 162.25f;
    private const int ShownExp = 50;

    /// <summary>From his position to the point where he cleans.</summary>
    private static readonly Vector2 Floor = new(0f, -324f);

    private static readonly Vector2 Entrance = new(1900f, -300f);
    private static readonly Vector2 Exit = new(1900f, -360f);

    /// <summary>Where he cleans, and where the experience appears. At the last spot he only stops.</summary>
    private static readonly (Vector2 Place, Vector2 Reward)[] Spots =
    [
        (new(846f, -335f), new(50f, -100f)),
        (new(-66f, -356f), new(-300f, -100f)),
        (new(479f, -106f), new(300f, -25f)),
        (new(-342f, -145f), new(-350f, -25f)),
        (new(771f, -335f), default),
    ];

    public UIButton uib_SkipAnimation = null!;          // set by the scene file

    private SpineTapJob_Help? _helper;
    private bool _isSkipped;

    /// <summary>Shows a helper at work. Only one can be there at a time.</summary>
    public void PlayHelpAnimation(string characterName, Action endAction)
    {
        if (_helper.Exists())
            return;
        Node? helper = Node.AddChildFromAssetbundle("mg_assets", $"MiniGame/mg_assets/TemplateBell/SpineHelp_{characterName}");
        _helper = helper?.Get<SpineTapJob_Help>();
        if (helper is null || _helper is null)
        {
            endAction();
            return;
        }
        helper.LocalPosition = Entrance;
        _isSkipped = false;
        uib_SkipAnimation.Node.Active = true;
        uib_SkipAnimation.GreyedOut(false);
        Run(Visit(_helper, endAction));
    }

    /// <summary>Sends him to the last spot.</summary>
    public void Btn_SkipAnimation_Click()
    {
        _isSkipped = true;
        uib_SkipAnimation.GreyedOut(true);
    }

    protected override void OnCreated() => uib_SkipAnimation.Clicked += Btn_SkipAnimation_Click;

    protected override void OnEnabled() => uib_SkipAnimation.Node.Active = false;

    private IEnumerator Visit(SpineTapJob_Help helper, Action endAction)
    {
        if (helper.CharacterName == Ironer)
            AudioExtentions.Loop($"{TapJobGame_MainManager.Sounds}cleaner2", helper);
        for (int i = 0; i < Spots.Length - 1 && !_isSkipped; i++)
        {
            yield return Walk(helper, Spots[i].Place, mayBreakOff: true);
            if (_isSkipped)
                break;
            AppScene.HeaderMng?.Animation_MoveExp(WorldPlace(Spots[i].Place + Floor + Spots[i].Reward), ShownExp);
            yield return Clean(helper, i);
        }
        uib_SkipAnimation.GreyedOut(true);
        yield return Walk(helper, Spots[^1].Place, mayBreakOff: false);
        Routine light = GC_TapJobMainMng.ShowBellEffect(this);
        yield return EndOf(helper.HelpEnd_PlayFront(1f), mayBreakOff: false);
        AudioExtentions.Stop($"{TapJobGame_MainManager.Sounds}cleaner2", 0.2f);
        light.Stop();
        yield return Walk(helper, Exit, mayBreakOff: false);
        helper.Node.Destroy();
        uib_SkipAnimation.Node.Active = false;
        endAction();
    }

    private IEnumerator Walk(SpineTapJob_Help helper, Vector2 goal, bool mayBreakOff)
    {
        Node node = helper.Node;
        SortingGroup depth = node.Get<SortingGroup>()!;
        Vector2 start = node.LocalPosition;
        float seconds = Vector2.Distance(start, goal) / Speed;
        helper.Move_PlayFront(start, goal);
        for (float time = 0f; time < seconds && !(mayBreakOff && _isSkipped); time += Clock.Delta)
        {
            node.LocalPosition = Vector2.Lerp(start, goal, time / seconds);
            depth.Order = -(int)(node.LocalPosition.Y - SortingOrder_Padding);
            yield return null;
        }
        if (!(mayBreakOff && _isSkipped))
            node.LocalPosition = goal;
    }

    private IEnumerator Clean(SpineTapJob_Help helper, int spot)
    {
        string sound = helper.CharacterName switch
        {
            "atori" => "pon",
            "menou" => "wipe_clean",
            "ruri" => "broom",
            _ => "",
        };
        if (sound != "")
            AudioExtentions.Play(TapJobGame_MainManager.Sounds + sound);
        yield return EndOf(helper.CharacterName == Ironer ? helper.Clean_PlayFront_manager(Spots[spot].Place, Spots[spot + 1].Place)
            : helper.Clean_PlayFront(helper.CharacterName == "menou" ? 3f : 2f), mayBreakOff: true);
    }

    private IWait EndOf(PuppetEntry? clip, bool mayBreakOff) =>
        Waits.Until(() => mayBreakOff && _isSkipped || clip is null or { IsComplete: true } or { IsOver: true });

    private Vector2 WorldPlace(Vector2 place) => Vector2.Transform(place, Node.ToWorld);
}
