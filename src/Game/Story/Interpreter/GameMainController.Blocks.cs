using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    private const string CutSceneStart = "spine_start#";
    private const float PlaceFadeSeconds = 1.5f;
    private const int MostSilentBlocks = 50;

    /// <summary>A full-screen cut-scene that a block has started; while it is there, the end of a block does not bring the search back.</summary>
    private Node? _cutScene;

    private int _silentBlocks;

    /// <summary>
    /// Starts a block: one of the stage, or else of those that all stages share. A tag that is in neither plays a line that names it, for the writer to see.
    /// </summary>
    public void StartTalkWithTag(string tag)
    {
        SceneManager.BackgroundController.ActiveBackgroundCharacter(false);
        SceneManager.SaveController.SetFlag(StoryFlag.Block, tag);
        CurrentGameMode = GameMode.TalkMode;
        tag = tag.RemoveFromEnd("-e");
        StartFirstOf(PresentedTalk.Candidates(tag));
        SceneManager.SaveController.SetFlag(tag, StoryFlag.Yes);
    }

    public void StartGameCSVWithTag(string tag)
    {
        SceneManager.ShowOverlay(nameof(StartGameCSVWithTag));
        Begin(_blocks[tag]);
        GameCSVData first = GetCurrentRowData;
        if (first.Index_Bg != "" && first.Index_Bg != SceneManager.BackgroundController.ActiveBackgroundName)
        {
            MoveTo(first);
        }
        else if (!HasNothingToShow(first))
        {
            LoadBackground(first.Index_Bg, first.Index_BgOption);
            Enter(first);
        }
        else
        {
            SceneManager.RemoveAllOverlay();            // before the end of the block puts up its own
            if (first.Index_Question != "")
                SceneManager.CharacterStandingController.showChara(first);          // nobody stands behind the answers
            EndAtOnce();
        }
    }

    public void StartCommonCSVWithTag(string tag)
    {
        Begin(_commonBlocks.TryGetValue(tag, out List<GameCSVData>? rows) ? rows : _commonBlocks[tag.RemoveFromEnd("-e")]);
        ShowFirstLine();
    }

    public void StartFakeTalk(string tag)
    {
        Log.Content($"Stage {StageIndex}", $"There is no block \"{tag}\".");
        Begin([new GameCSVData { Index_Serif = GlobalText.Get_Common("Err_Block", "「%s」のタグがCSVではいってないです。").Replace("%s", tag, StringComparison.Ordinal) }]);
        ShowFirstLine();
        CurrentGameMode = GameMode.SearchMode;
    }

    /// <summary>Presents the current row.</summary>
    public void StartTalk()
    {
        _isSpeaking = true;
        Run(_StartTalk());
    }

    /// <summary>Shows the row before once more.</summary>
    public void CheckPreviousTalk()
    {
        if (_rowIndex == 0)
            return;
        _rowIndex--;
        StartTalk();
    }

    public void LoadTalkingCSVData(List<GameCSVData> rows)
    {
        _rows.Clear();
        _rows.AddRange(rows);
    }

    public bool CheckTagIsExisted(string tag) => _blocks.ContainsKey(tag) || _commonBlocks.ContainsKey(tag);

    /// <summary>What follows a block of this stage.</summary>
    public enumTextNextType NextTagOfTag(string tag) =>
        _blocks.TryGetValue(tag, out List<GameCSVData>? rows) ? rows[^1].NextTagType : enumTextNextType.None;

    public void SetNextTagOfTag(string tag, enumTextNextType kind) => _blocks[tag][^1].NextTagType = kind;

    /// <summary>The cut-scene with which a row starts in place of its line; null for none.</summary>
    private static string? CutSceneOf(GameCSVData row) =>
        row.Index_NextTag.StartsWith(CutSceneStart, StringComparison.Ordinal) ? row.Index_NextTag[CutSceneStart.Length..] : null;

    /// <summary>The first row of a block only asks, or only ends the stage: that comes at once.</summary>
    private static bool HasNothingToShow(GameCSVData first) =>
        first.Index_Serif == "" && (first.Index_Question != "" || first.NextTagType is enumTextNextType.GameOver or enumTextNextType.StageEnd);

    private void StartFirstOf(string[] tags)
    {
        if (Array.Find(tags, _blocks.ContainsKey) is { } own)
            StartGameCSVWithTag(own);
        else if (Array.Find(tags, _commonBlocks.ContainsKey) is { } common)
            StartCommonCSVWithTag(common);
        else
            StartFakeTalk(tags.ElementAtOrDefault(1) ?? tags[0]);
    }

    private void Begin(List<GameCSVData> rows)
    {
        _isSpeaking = false;
        LoadTalkingCSVData(rows);
        _rowIndex = 0;
    }

    /// <summary>The end of such a block may lead to the next one without any line. This must not go on for ever.</summary>
    private void EndAtOnce()
    {
        _silentBlocks++;
        if (_silentBlocks < MostSilentBlocks)
        {
            EndTalk();
        }
        else
        {
            Fault("The blocks lead round in a circle, and nobody says anything.");
            ReturnToSearch();
        }
        _silentBlocks--;
    }

    /// <summary>The block plays elsewhere: there by way of the dark.</summary>
    private void MoveTo(GameCSVData first)
    {
        SceneManager.EffectController.bFastLock = true;
        SceneManager.EffectController.FadeScene(PlaceFadeSeconds, PlaceFadeSeconds, () =>
        {
            ChangeUIMode(GameUIMode.FullScreenUI);
            LoadBackground(first.Index_Bg, first.Index_BgOption);
            SceneManager.StillController.InitStill("");                         // what was seen in the other place stays there
            if (StandingRules.IsNobody(first.Index_Main_StandChara))
                SceneManager.CharacterStandingController.destroyAllChara();     // she has not come along
        }, () =>
        {
            SceneManager.EffectController.bFastLock = false;
            Wait(1f, () => Enter(first));
        });
    }

    private void Enter(GameCSVData first)
    {
        if (CutSceneOf(first) is { } cutScene)
        {
            SceneManager.RemoveAllOverlay();
            ChangeUIMode(GameUIMode.FullScreenUI);
            StartCutScene(cutScene);
            if (_cutScene.Exists())
                return;                                 // else the row has to do without it
        }
        ShowFirstLine();
    }

    private void ShowFirstLine()
    {
        SceneManager.RemoveAllOverlay();
        ChangeUIMode(GameUIMode.TalkUI);
        StartTalk();
    }

    private void StartCutScene(string name)
    {
        if (!_cutScene.Exists())
            _cutScene = SceneManager.StillController.InitSpine(name);
    }
}
