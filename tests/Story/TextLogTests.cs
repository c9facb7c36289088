using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>The popup with all previous lines.</summary>
public sealed class TextLogTests() : StoryTest("log_icon", "voice_talk")
{
    private Node? Log => Scene.InGamePopupController.Get(InGamePopupType.TextLog);

    [Fact]
    public void TheNewestLineIsInSightAndEachRowShowsItsOwn()
    {
        Open();
        Assert.Null(Log);                               // there are no lines yet
        for (int i = 0; i < 30; i++)
            Scene.MainController.LogText.Push($"old\n{i}\nneko\ntalk_s_1");
        Scene.MainController.LogText.Push("大暑\n[speed=0.2]one@two@three\nnobody");
        Scene.MainController.LogText.Push("小滿\nlast\nneko\ntalk_neko");
        Open();
        CellList lines = Log!.GetBelow<CellList>()!;
        Node last = lines.CellOf(31)!;
        Node before = lines.CellOf(30)!;
        Assert.Equal(("小滿", "last", 1f, true), Looks(last));
        Assert.Equal(("大暑", "one\ntwo\nthree", 0f, false), Looks(before));
        Assert.True(before.Size.Y > last.Size.Y);
        lines.JumpTo(0);
        Pass(0.1f);
        Assert.Equal(("old", "0", 1f, false), Looks(lines.CellOf(0)!));
    }

    [Fact]
    public void AVoiceIsHeardAgainUntilTheLogCloses()
    {
        Scene.MainController.LogText.Push("小滿\none\nneko\ntalk_neko");
        Scene.MainController.LogText.Push("立秋\ntwo\nosoto\ntalk_osoto");
        Open();
        CellList lines = Log!.GetBelow<CellList>()!;
        Press(0);
        Assert.Equal((true, false), (IsPlaying(0), IsPlaying(1)));
        Press(1);
        Assert.Equal((false, true), (IsPlaying(0), IsPlaying(1)));
        Node popup = Log;
        Assert.True(Scene.CloseByBackKey());
        Assert.Null(Log);
        Pass(0.4f);
        Assert.False(popup.Exists());
        Assert.False(AudioManager.AudioManagerInstance!.returnPlayingVoice("voice/talk_osoto"));

        void Press(int index) => lines.CellOf(index)!.Part<Button>("btn_Voice").Click();
        bool IsPlaying(int index) => lines.CellOf(index)!.Part("btn_Voice/ON").Active;
    }

    [Fact]
    public void APopupThatIsOpenedAgainWhileItClosesStaysUntilTheSceneEnds()
    {
        StoryPopupController popups = Scene.InGamePopupController;
        Node popup = popups.Show(InGamePopupType.TextLog)!;
        Pass(0.3f);
        popups.Active(InGamePopupType.TextLog, false);
        Pass(0.1f);
        popups.Active(InGamePopupType.TextLog, true);
        Pass(0.5f);
        Assert.Equal((true, 1f), (popup.Active, popup.Get<Group>()!.Alpha));
        Scenes.Open("Title");
        Pass(0.1f);
        Assert.False(popup.Exists());
    }

    private static (string Name, string Line, float Icon, bool HasVoice) Looks(Node row) => (
        row.Part<Text>("text_name").Value,
        row.Part<Text>("text_serif").Value,
        row.Part<Image>("ICON").Alpha,
        row.Part("btn_Voice").Active);

    private void Open()
    {
        Scene.TextLogController.ButtonTextLog_Click(fromInfoMenu: false, playSound: true);
        Pass(0.5f);
    }
}
