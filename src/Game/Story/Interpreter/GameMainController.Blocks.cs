using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    private const string CutSceneStart = "spine_start#";
    private const float PlaceFadeSeconds = 1.5f;
    private const int MostSilentBlocks = 50;

    /// <summary>The full-screen cut-scene that a block has started. While it exists, the player cannot look around after the end of a block.</summary>
    private Node? _cutScene;

    private int _silentBlocks;

    /// <summary>
    /// Starts a block of the stage, or of those that all stages share. If there is none with this tag, a line with the tag is shown for the writer.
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
            SceneManager.RemoveAllOverlay();            // before the end of the block adds its own
            if (first.Index_Question != "")
                SceneManager.CharacterStandingController.showChara(first);          // otherwise nobody would be visible behind the answers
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

    /// <summary>Shows the previous row again.</summary>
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

    /// <summary>Returns what follows after a block of this stage.</summary>
    public enumTextNextType NextTagOfTag(string tag) =>
        _blocks.TryGetValue(tag, out List<GameCSVData>? rows) ? rows[^1].NextTagType : enumTextNextType.None;

    public void SetNextTagOfTag(string tag, enumTextNextType kind) => _blocks[tag][^1].NextTagType = kind;

    /// <summary>The cut-scene that replaces the lines of a block; null if there is none.</summary>
    private static string? CutSceneOf(GameCSVData row) =>
        row.Index_NextTag.StartsWith(CutSceneStart, StringComparison.Ordinal) ? row.Index_NextTag[CutSceneStart.Length..] : null;

    /// <summary>Whether the first row of a block has no line, but only asks a question or ends the stage, which then happens immediately.</summary>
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

    /// <summary>Ends a block that has no line. If it leads to others without a line, this must not go on forever.</summary>
    private void EndAtOnce()
    {
        _silentBlocks++;
        if (_silentBlocks < MostSilentBlocks)
        {
            EndTalk();
        }
        else
        {
            Fault("The blocks form an endless loop without any lines.");
            ReturnToSearch();
        }
        _silentBlocks--;
    }

    /// <summary>Starts a block that plays in another place, which is shown after a fade to black.</summary>
    private void MoveTo(GameCSVData first)
    {
        SceneManager.EffectController.bFastLock = true;
        SceneManager.EffectController.FadeScene(PlaceFadeSeconds, PlaceFadeSeconds, () =>
        {
            ChangeUIMode(GameUIMode.FullScreenUI);
            LoadBackground(first.Index_Bg, first.Index_BgOption);
            SceneManager.StillController.InitStill("");                         // the picture belongs to the previous place
            if (StandingRules.IsNobody(first.Index_Main_StandChara))
                SceneManager.CharacterStandingController.destroyAllChara();     // nobody is visible beside the dialogue there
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
                return;                                 // otherwise the lines are shown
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
