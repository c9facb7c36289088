using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>Stages written at random, and a player who taps everything that he can: the story always continues.</summary>
public sealed class ChanceStageTests()
    : StoryTest("gameanimation", "insert", "shadow_play", "bg_foyer", "bg_hall", "chara", "se", "ui", "bgm_waltz", "story_talkchara")
{
    private const int MostTaps = 150;
    private const double LongestStop = 90;

    private static readonly Vector2 Anywhere = new(300f, -480f);
    private static readonly string[] Blocks = ["s1", "s2", "s3", "s4", "s5", "talk1", "talk2", "q1", "q2", "s-iteminfo_wick_1"];

    private static readonly (Action<GameCSVData, string> Set, string[] Cells)[] Columns =
    [
        ((row, cell) => row.Index_Serif = cell, ["一二三四五六七八", "一", "二", "三", ""]),
        ((row, cell) => row.Index_Main_StandChara = cell, ["01", "00"]),
        ((row, cell) => row.Index_A_StandChara = cell, ["00", "05", "03"]),
        ((row, cell) => row.Index_A_Effect = cell, ["", "", "", "in-l", "out-r", "out-s-l", "fadein*0.5", "fadeout*0.5", "pyon"]),
        ((row, cell) => row.Index_displayEffect = cell,
        [
            "", "", "", "f", "q", "zinmon", "zinmon2", "tansaku", "tansaku2", "miss", "clear", "tukitukeru", "nemuru-0.1", "okiru-0.3",
            "gauss_start", "gauss_end", "back", "flame", "bloom", "fadein*0.5", "fadeout*0.5", "quakenofade_start",
        ]),
        ((row, cell) => row.Index_CustomTag = cell,
        [
            "", "", "", "wait#0.2", "wait#lamp?0.5:0.2", "tap_set#lamp:yes", "tap_action#show-dim@wait#0.1", "auto_spine#shadow_play,play",
            "auto_spine#nothing", "endtalk#close_all", "endtalk#uimode-SearchUI", "endtalk#spine#shadow_play", "endtalk#bg#bg_hall", "endtalk#automode_off",
        ]),
        ((row, cell) => row.Index_FadeTime = cell, ["", "", "", "b0.3", "b0.5-l", "0.2", "b0.2-0.4", "w0.3-gauss_start"]),
        ((row, cell) => row.Index_Bg = cell, ["", "", "", "bg_foyer", "bg_hall", "bg_black"]),
        ((row, cell) => row.Index_BGM = cell, ["", "", "waltz", "no", "after*waltz"]),
        ((row, cell) => row.Index_Illust = cell, ["", "", "insert_wick_1", "insert_tag_1"]),
        ((row, cell) => row.Index_Damage = cell, ["", "", "0.3", "0.6"]),
    ];

    private static readonly string[] NextTags =
        ["", "", "s2", "s3", "s4", "s5", "s9", "q1-q2", "q1@lamp-q2", "ig-iteminfo_wick_1", "gc-card_1", "spine#shadow_play", "csv1_3#lamp:true@s2#lamp:false"];

    private GameMainController Story => Scene.MainController;

    private bool IsCovered => !Taps.Enabled || Scene.SceneObjects.goOverlay.Children.Count > 0;

    private string Place => $"{Story.GetCurrentRowData.LineNumber} {Story.CurrentGameMode} {Story._QuestionMenuUI.Active} {Popup(InGamePopupType.TalkMenu)}";

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, 24)];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void TheStoryGoesOn(int seed)
    {
        var chance = new Random(seed);
        GlobalGameSetting.Current_Stage = "9_9";
        Assert.True(Story.InitStage(new GameStageData([], GameDataDictionary.ProcessGameData(Write(chance), new Dictionary<string, CharaNameData>()), "9_9")));
        Story.Prepare_StartGame("");
        Story.StartGame();
        Pass(2f);
        (string place, double since) = (Place, Clock.Time);
        for (int i = 0; i < MostTaps && SceneLoadManager.Instance!.GetNextSceneName() == SceneName.None && Scenes.Active == "StoryGame"; i++)
        {
            if (Place != place)
                (place, since) = (Place, Clock.Time);
            Assert.True(Clock.Time - since < LongestStop,
                $"Nothing leads on from line {place}, {Story.CurrentGameUIMode}, taps {Taps.Enabled}, covered {IsCovered}.");
            TapSomething(chance);
            Pass(chance.Next(3) == 0 ? 0.03f : chance.NextSingle() * 1.5f);
        }
        Assert.DoesNotContain(World.Log.Errors, error => error.Text.Contains("Exception", StringComparison.Ordinal));
        World.Log.Clear();                              // the random script names blocks and films that do not exist
    }

    private static List<GameCSVData> Write(Random chance)
    {
        var rows = new List<GameCSVData>();
        foreach (string tag in Blocks)
        {
            int length = chance.Next(1, 4);
            for (int i = 0; i < length; i++)
            {
                var row = new GameCSVData { Index_SearchTag = length == 1 ? $"{tag}-e" : i == 0 ? tag : i == length - 1 ? "e" : "" };
                if (i == length - 1 && One(NextTags) is var next && !IsCircle(tag, next))
                    (row.Index_NextTag, row.Index_Question) = (next, "甲-乙");
                foreach ((Action<GameCSVData, string> set, string[] cells) in Columns)
                    set(row, One(cells));
                rows.Add(row);
            }
        }
        return rows;

        string One(string[] all) => all[chance.Next(all.Length)];
    }

    /// <summary>A block that leads back to itself works, too, but this test could not notice whether the story continues.</summary>
    private static bool IsCircle(string tag, string next) => next.Contains(tag.TrimStart("s-"), StringComparison.Ordinal) || tag[0] == 'q' && next is ['q', ..];

    private Node? Popup(InGamePopupType type) => Scene.InGamePopupController.Get(type);

    private void TapSomething(Random chance)
    {
        if (Popup(InGamePopupType.TextLog) is { } book)
            Tap(book.Part("btn_back"));
        else if (Popup(InGamePopupType.TalkMenu) is { } menu)
            Tap(menu.GetAllBelow<Button>().ElementAt(chance.Next(2)).Node);
        else if (Story._QuestionMenuUI.Active && Story._QuestionMenuUI.GetBelow<Button>() is { } answer)
            Tap(answer.Node);
        else if (!IsCovered && Story.CurrentGameUIMode == GameMainController.GameUIMode.SearchUI && !Story._TalkUI.Node.Active && !Story.BlockingKeyboard)
            LookAround(chance);
        else if (!IsCovered && chance.Next(3) == 0)
            Scene.ButtonConfig_Click(((string[])["btn_skip", "btn_auto", "btn_fast", "btn_fullscreen", "btn_log"])[chance.Next(5)]);
        else
            Hold(Anywhere, chance.Next(4) == 0 ? 1.2f : 0f);
    }

    /// <summary>Taps things and people in the place, as a player does.</summary>
    private void LookAround(Random chance)
    {
        if (chance.Next(2) == 0)
            Story.ShowTalkMenu(GameTalkMenuData.Read("ruri\ntalk1\ntalk2@lamp:true"));
        else
            Story.ShowTalk(Blocks[chance.Next(1, 5)]);
    }

    private void Hold(Vector2 point, float seconds)
    {
        Input.Press(0, point);
        Pass(seconds + 0.01f);
        Input.Release(0);
        Pass(0.01f);
    }
}
