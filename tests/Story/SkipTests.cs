using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Game.App;
using Game.Framework;
using Game.Story;
using Game.Ui;
using static Game.Story.GameMainController;

namespace Tests;

/// <summary>Skipping (跳過) in all stages.</summary>
public sealed partial class SkipTests
{
    /// <summary>
    /// Each block of each stage is read once, in the place or close-up whose map names it, until the player has a choice. Then it is skipped from its first
    /// line, and after each line that changes something. Wherever such a skip ends, everything must be the same as for the reader at that point.
    /// </summary>
    [Fact]
    public void SkippingLeadsToTheSameStateAsReading()
    {
        string[] stages = [.. from row in (IEnumerable<object[]>)StrangerTests.Stages select (string)row[0]];
        var faults = new ConcurrentBag<string>();
        int next = -1;
        Parallel.For(0, Environment.ProcessorCount, _ =>
        {
            using var player = new Player();
            for (int i; (i = Interlocked.Increment(ref next)) < stages.Length;)
                player.Compare(stages[i], faults.Add);
        });
        Assert.True(faults.IsEmpty, string.Join('\n', faults.Order()));
    }

    private sealed partial class Player() : StoryTest()
    {
        private const int MostSteps = 400;
        private const float StepSeconds = 4 * Clock.LongestFrame;
        private const float RestSeconds = 0.6f;             // one music fades out before the next begins

        private string _stage = "";
        private GameDataDictionary _script = [];

        private GameMainController Story => Scene.MainController;

        private GameBackgroundController Places => Scene.BackgroundController;

        private string Row => $"{Story.GetCurrentRowData.InsideTag}, line {Story.GetCurrentRowData.LineNumber + 1}";

        private bool HasChoice => Story.CurrentGameMode == GameMode.SearchMode || Story.BlockingKeyboard;

        private bool IsBusy => Scene.IsCovered || !Taps.Enabled || Story._TalkUI.IsOver;

        public void Compare(string stage, Action<string> report)
        {
            _stage = stage;
            Load();
            Restart();
            foreach ((string block, (string place, string look)) in Surroundings())
            {
                List<GameCSVData> rows = _script[block];
                Dictionary<string, string> read = rows.Count == 1 ? [] : Play(block, place, look, linesBeforeSkip: null);
                foreach (int lines in Enumerable.Range(1, rows.Count - 1).Where(line => line == 1 || Changes(rows[line - 1])))
                {
                    foreach ((string row, string state) in Play(block, place, look, lines))
                    {
                        string expected = read.GetValueOrDefault(row, "Nobody who reads comes here.");
                        if (state != expected)
                            report($"{stage}, {block}, skipped after line {lines}, at {row}:\n  read: {Missing(expected, state)}\n  skipped: {Missing(state, expected)}");
                    }
                }
            }
        }

        /// <summary>A row that only contains text changes nothing, whether it is read or skipped.</summary>
        private static bool Changes(GameCSVData row) =>
            row.Index_CustomTag + row.Index_displayEffect + row.Index_SE + row.Index_BGM + row.Index_FadeTime + row.Index_Bg + row.Index_BgOption + row.Index_Illust != "";

        private static string Missing(string state, string other) => string.Join(" | ", state.Split('\n').Except(other.Split('\n')));

        private void Load()
        {
            GlobalGameSetting.Current_Stage = _stage;
            (string tag, string sheet, _) = StageBundles.Split(_stage);
            Until(done => TextLoader.Caches([.. StageLoader.Sheets, (tag, sheet)], done));
            (List<string> bundles, _) = StageBundles.ProcessCSVData(TextLoader.Load<GameCSVData>(tag, sheet, skipHeader: true));
            Until(done => AssetBundleDownloader.Instance!.DownloadAssetBundle([.. StageBundles.Of(_stage).Concat(bundles).Distinct()], (_, _, _) => done()));
        }

        private void Until(Action<Action> begin)
        {
            for (IWait wait = Waits.For(begin); !wait.IsOver;)
                Pass(0.1f);
        }

        /// <summary>For each block, where the player is when it begins: the place, or the close-up there, whose map names it.</summary>
        private Dictionary<string, (string Place, string Look)> Surroundings()
        {
            string start = Places.ActiveBackgroundName;
            var blocks = new Dictionary<string, (string, string)> { [StoryFlag.Begun] = (start, "") };
            foreach (string place in Places.ListMovableBackground.Keys.Prepend(start).ToList())
                Find(place, "");
            foreach (string block in _script.Keys)
                blocks.TryAdd(block, (start, ""));
            return blocks;

            void Find(string place, string look)
            {
                (string id, TmxRootType type) = look == "" ? (place, TmxRootType.Background) : (look, TmxRootType.Zoom);
                IReadOnlyList<string> paths = new GameBackgroundData { BackgroundID = id, AtStage = _stage, Type = type }.ListPath;
                string map = paths.Select(path => AssetBundleLoader.Load<string>(TmxRootController.BundleOf(path), path, skipError: true)).FirstOrDefault(text => text.HasValue()) ?? "";
                foreach (string word in Word().Matches(map).Select(word => word.Value).Distinct())
                {
                    if (_script.ContainsKey(word))
                        blocks.TryAdd(word, (place, look));
                    else if (look == "" && word.StartsWith("zmbg_", StringComparison.Ordinal))
                        Find(place, word);
                }
            }
        }

        [GeneratedRegex(@"[\w-]+")]
        private static partial Regex Word();

        /// <summary>Restarts the stage in a scene in which nothing has happened.</summary>
        private void Restart()
        {
            Popups.GoWithScene();
            Scenes.Open("StoryGame");
            Pass(0.02f);
            (string tag, string sheet, _) = StageBundles.Split(_stage);
            Scene.StageLoader.ClearDataInScene();
            Scene.StageCustomizeController.AddClass($"Stage_{sheet}");
            GameStageData stage = StageLoader.LoadGameCSV(tag, sheet, "");
            _script = stage.GameData;
            Assert.True(Story.InitStage(stage));
            Story.Prepare_StartGame("");
            Taps.Enabled = true;
        }

        /// <summary>The state at each row; if the player skips, from the first skip on.</summary>
        private Dictionary<string, string> Play(string block, string place, string look, int? linesBeforeSkip)
        {
            Restart();
            Story.LoadBackground(place, "");
            if (look != "")
                Places.Load_ZoomBackground(look);
            Scene.SaveController.SetFlag(StoryFlag.Begun, StoryFlag.Yes);
            Story.StartTalkWithTag(block);
            var states = new Dictionary<string, string>();
            (int read, string row, bool notes) = (0, "", linesBeforeSkip is null);
            for (int i = 0; i < MostSteps && !HasChoice; i++)
            {
                Pass(StepSeconds, Clock.LongestFrame);
                if (IsBusy || HasChoice)
                    continue;
                if (row != Row)
                {
                    (read, row) = (read + 1, Row);
                    if (Story.GetCurrentRowData.Index_BGM != "")
                    {
                        Rest();
                        continue;
                    }
                }
                if (notes)
                    states[row] = State();
                if (read == linesBeforeSkip)
                {
                    Story.SkipTalk();
                    Rest();
                    (read, notes) = (0, true);
                }
                else
                {
                    Story._TalkUI.NextTextPlease!();
                }
            }
            Scene.EndGameController_.StopRoutines();        // only the story matters here, not where the end of the stage leads
            SceneLoadManager.Instance!.StopRoutines();
            Pass(RestSeconds, Clock.LongestFrame);
            states["the end"] = State();
            return states;
        }

        private void Rest()
        {
            for (float left = RestSeconds; left > 0f && !HasChoice; left -= Clock.LongestFrame)
                Pass(Clock.LongestFrame, Clock.LongestFrame);
        }

        /// <summary>Everything that the player sees, hears, has and can do.</summary>
        private string State()
        {
            AudioManager sounds = AudioManager.AudioManagerInstance!;
            ScreenEffects picture = ScreenEffects.Main;
            SceneObjects layers = Scene.SceneObjects;
            return string.Join('\n',
            [
                $"{Story.CurrentGameMode}, {Story.CurrentGameUIMode}{(Story.BlockingKeyboard ? ", asked" : "")}",
                $"at {Places.ActiveBackgroundName} {string.Join(' ', Places._goZoomPanel.Children.Select(look => look.Name))}",
                .. Layers(Places.CurrentBackground),
                .. Layers(Places.FindInZoom("")),
                .. Scene.SaveController.FlagDictionary.Select(flag => $"{flag.Key}={flag.Value}"),
                $"has {string.Join(' ', Scene.ItemsController.ListCurrentItems.Select(item => item.ItemID))}",
                $"people {string.Join(' ', Scene.CharacterStandingController.listShowChara.Select(person => person.Name).Order())}",
                $"stills {string.Join(' ', Stills(Scene.StillController.StillPanel).Concat(Stills(Scene.StillController.InsertPanel)))} {Scene.StillController.BlackPanel.Active}",
                $"music {sounds.PlayBGMName} {sounds.PlayBGMNameEffectAfter}",
                $"heard {string.Join(' ', sounds.PlayingSounds.Where(sound => sound.Category == sounds.SECategory && sound.Loops == PlayingSound.Forever).Select(sound => sound.AudioID).Order())}",
                $"looks {picture.Blur > 0f} {picture.Bloom > 0f} {picture.Sepia > 0f} {layers.fmUnder.C_fI.Coverage:0.#} {layers.fmFront.C_fI.Coverage:0.#}",
                $"health {string.Join(' ', layers.goHealthBar.Node.GetAllBelow<Image>().Select(layer => $"{layer.Fill:0.00}"))}",
                .. Story.LogText,
            ]);
        }

        private static IEnumerable<string> Layers(Node? view) =>
            from layer in view?.GetAllBelow<TmxUtility>() ?? [] where IsThere(layer.Node) select layer.Node.Path;

        private static bool IsThere(Node? node) => node is null || node.Get<Presence>() is null or { IsThere: true } && IsThere(node.Parent);

        private static IEnumerable<string> Stills(Node panel) =>
            from still in panel.Children where still.Get<Engine.Group>() is null or { Alpha: > 0.5f } select still.Name;
    }
}
