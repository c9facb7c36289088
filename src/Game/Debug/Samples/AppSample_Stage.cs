using System.Collections;
using Game.App;
using Game.Framework;
using Game.Gallery;
using Game.Story;

namespace Game.Debug;

/// <summary>
/// The animations at the start, at turns and at the end of a stage, and pictures over the whole screen. The templates are in the folder sample/stage.
/// </summary>
public sealed class AppSample_Stage : ExtendedBehaviour<SM_AppSamle>
{
    private const float StaySeconds = 2f;

    /// <summary>How a stage starts each template.</summary>
    private static readonly Dictionary<string, Action<Node>> Calls = new(StringComparer.Ordinal)
    {
        ["Start"] = made => made.Get<GA_Start_Manager>()!.PlayAnimation("1_1", () => DebugEx.Log("start")),
        ["StartSpecial"] = made => made.Get<GA_Start_SS_Manager>()!.PlayAnimation("Profile1", () => DebugEx.Log("start")),
        ["Clear"] = made => made.Get<GA_Clear_Manager>()!.PlayAnimation(_AnimationSkip: false, way => DebugEx.Log($"clear => {way}")),
        ["End"] = made => made.Get<GA_End_Manager>()!.PlayAnimation(1, "ED6", way => DebugEx.Log($"end => {way}")),
        ["SearchStart"] = made => made.Get<GA_SearchStart_Manager>()!.PlayAnimation(made.Destroy),
        ["Combine"] = made => made.Get<GA_ItemGousei_Manager>()!.PlayAnimation(result: true, soundAutoPlay: true, battleMode: false),
        ["Attention"] = made => made.GetBelow<GA_Story_Attention_Mng>()!.startAnimation(),
    };

    private Node? _shown;

    /// <summary>Shows a template, after removing the previous one.</summary>
    [FromContent]
    public IEnumerator Show(string name)
    {
        yield return Waits.For(done => TextLoader.Caches([("gamesetting", "StageClearUI"), ("storyselect", "StorySelect_ShareReward")], done));
        Clear();
        Node made = _shown = Template.Of($"sample/stage/{name}").Create(SceneManager.SceneObject.Panel_UIEffect);
        Calls.GetValueOrDefault(name)?.Invoke(made);
        Node? last = made.Find(name == "Attention" ? "Next" : "Stage/LastFade");
        yield return Waits.Until(() => !made.Exists() || last is { Active: true });
        yield return Waits.Seconds(StaySeconds);
        if (made.Exists())
            made.Destroy();
    }

    /// <summary>Shows pictures that the player taps through; after the last one it closes.</summary>
    [FromContent]
    public void Preview()
    {
        Clear();
        _shown = Template.Of("Gallery/CharacterReview").Create(SceneManager.SceneObject.Panel_UIEffect);
        _shown.Get<CharacterReviewController>()!.SetImage([.. new[] { "chapter/story_chapter_bg_neko", "chapter/story_chapter01_start_txt_jp" }.Select(picture => Assets.Sprite(picture)).OfType<Sprite>()]);
    }

    private void Clear()
    {
        if (_shown.Exists())
            _shown.Destroy();
    }
}
