using System.Collections;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Debug;

/// <summary>The samples of the framework. Beside this component there is one for each service, and it shows only that.</summary>
public class SM_AppSamle : SceneBaseManager
{
    private const string Number = "int_Sample_Data";
    private const string Words = "string_Sample_Data";
    private const string Share = "float_Sample_Data";
    private const float LoadSeconds = 0.5f;

    private int _nextNotice = 1;

    /// <summary>Called when the scene's sheets have been loaded.</summary>
    public override void ActionAfterCSVLoadisComplete()
    {
    }

    /// <summary>Called when the scene has faded in.</summary>
    public override void EventsAfterSceneLoadCompletion()
    {
    }

    /// <summary>What is used everywhere: templates, saved values, taps, sounds, waits.</summary>
    [FromContent]
    public void AppCommon()
    {
        Node? lamp = SceneObject.Panel_UIFront.AddChild("AddChildObject");
        Wait(2f, () => UITools.Destroy(lamp));

        PPManager.SetInt(Number, PPManager.GetInt(Number) + 1, autoSave: true, autoSync: true);
        PPManager.SetString(Words, "Sample", autoSave: true, autoSync: true);
        PPManager.SetFloat(Share, 0.5f, autoSave: true, autoSync: true);
        DebugEx.Log($"{Number} = {PPManager.GetInt(Number)}, {Words} = {PPManager.GetString(Words)}, {Share} = {PPManager.GetFloat(Share)}");

        AudioManager.AudioManagerInstance?.PlayBGM("title", 0.2f);
        PlaySound("ok");
        AudioExtentions.Play("voice/talk_neko_1");

        Run(WaitWithoutTaps());

        DebugEx.Log("通常のテキスト@改行あり".BreakLineReplacement());
    }

    [FromContent]
    public void Btn_LoadingViewActive_Click() => Run(IE_LoadingViewSample());

    [FromContent]
    public void Btn_ShowOverflowNotice_Click() => GC_AppScene.ShowOverflowNotice($"お知らせのテスト{_nextNotice++}");

    /// <summary>Opens the workbench, even if the game was started without it.</summary>
    [FromContent]
    public void Btn_DebugMenu_Click()
    {
        Workbench.Lay(true);
        Workbench.Instance!.Toggle();
    }

    [FromContent]
    public void btnclick_SceneLoadSmple() => SceneLoadManager.Instance?.LoadScene(SceneName.Sample, LoadSeconds);

    private static IEnumerator WaitWithoutTaps()
    {
        using var taps = Taps.Block();
        yield return Waits.Seconds(0.5f);
        DebugEx.Log("WaitTime => 0.5");
    }

    /// <summary>Shows the loading screen for a second.</summary>
    private static IEnumerator IE_LoadingViewSample()
    {
        if (GC_AppScene.isEnableLodingView)
            yield break;
        using var taps = Taps.Block();
        GC_AppScene.ShowConnectingView(background: true, black: true);
        GC_AppScene.ShowNowLoadingView(background: true);
        yield return Waits.RealSeconds(1f);
        GC_AppScene.HideLoadingAndConnectingView(destroy: true);
    }
}
