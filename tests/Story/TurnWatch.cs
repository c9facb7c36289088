using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>
/// Puts a finger somewhere on the screen in each frame of a play. While a title card, a film, a question, a talk or a popup is open, it must not hit anything
/// in the place below.
/// </summary>
internal sealed class TurnWatch : Component
{
    private readonly Random _chance = new(1);
    private SM_StoryGame? _story;
    private string _other = "";

    /// <summary>Each case once: what was open, and what could be hit below it.</summary>
    public HashSet<string> Met { get; } = [];

    /// <summary>What is visible now is drawn in this frame, and can be tapped in the next one.</summary>
    protected override void OnLateUpdate(float delta)
    {
        if (!_story.Exists())
            _story = Scenes.Active == nameof(SceneName.StoryGame) ? Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SM_StoryGame>() : null;
        _other = _story is null ? "" : WhoElse(_story);
    }

    protected override void OnUpdate(float delta)
    {
        var point = new Vector2(_chance.NextSingle() - 0.5f, _chance.NextSingle() - 0.5f);
        if (_other != "" && _story.Exists() && Input.At(point * Screen.Size) is { } hit
            && (hit.IsInside(_story.SceneObjects.goPanel_Background) || hit.IsInside(_story.SceneObjects.goPanel_Zoom)))
            Met.Add($"During {_other} of {GlobalGameSetting.Current_Stage} {hit.Path} can be tapped");
    }

    private static string WhoElse(SM_StoryGame story) => story switch
    {
        { goChapStart: { } card } when card.Exists() => "the title card",
        { StartTrackingAutoSave: false } => "the beginning or the end",
        _ when story.SceneObjects.goPanel_Still.GetBelow<GameSpineAnimationBase>() is { } film => $"the film {film.Node.Name}",
        _ when story.SceneObject.Panel_UIFront?.GetBelow<TeijiBattleViewController>() is not null => "the question against the clock",
        _ when story.MainController._QuestionMenuUI.Active => "the question",
        _ when story.MainController._TalkUI.IsSeen => "the talk",
        _ when AppScene.Popup is { isHavePopupShowing: true } => "the notice",
        _ => Array.Find(Enum.GetValues<InGamePopupType>(), type => story.InGamePopupController.Get(type) is { Active: true }) is not InGamePopupType.None and var open ? $"the window {open}" : "",
    };
}
