using System.Globalization;
using Game.App;
using Game.Framework;

namespace Game.Story;

public sealed partial class SM_GameDebug
{
    private const string StageField = "debug_stageName";
    private const string BackgroundField = "debug_background";
    private const float LeaveSeconds = 0.5f;

    /// <summary>Where a writer's own tools find his sheets. The game only remembers it.</summary>
    private static readonly (string Field, string Key)[] OwnPlaces =
        [("Folder", "debug_localFilePath"), ("Sheet", "debug_googleSheetURL"), ("CommonSheet", "debug_commonSheetID")];

    private static readonly (string Button, string Key, string Label, Action<bool> Set)[] Switches =
    [
        ("Frame", "debug_waku", "框線", isOn => GlobalGameSetting.Debug_Waku = isOn),
        ("AutoSave", "debug_autosave", "自動存檔", isOn => GlobalGameSetting.Debug_AutoSave = isOn),
    ];

    /// <summary>The last stages of the first chapters, as far as writers leaf through them.</summary>
    private static readonly Dictionary<string, int> LastStages = new(StringComparer.Ordinal) { ["1"] = 15, ["2"] = 8 };

    /// <summary>For writers: plays any stage, shows any place as it is in a stage, and tries what the hand feels.</summary>
    public void ShowSettingPanel()
    {
        Node body = GC_PopupController.ShowPopupTemplate(Popup.L, "Stage", Template.Of("StoryUI/Settings"), "btn_close").TemplateObject!;
        TextField stage = Fill("Stage", StageField, GlobalGameSetting.Current_Stage);
        TextField place = Fill("Background", BackgroundField, SceneManager.BackgroundController.ActiveBackgroundName);
        body.Part<Button>("Play").Clicked += () => Leave(() => PlayStoryAt(stage.Written));
        body.Part<Button>("Next").Clicked += () => Leave(() => NextStory(stage.Written));
        body.Part<Button>("Show").Clicked += () => Leave(() => LoadBG(stage.Written == "" ? place.Written : $"{place.Written}@{stage.Written}"));
        foreach ((string field, string key) in OwnPlaces)
            Fill(field, key, "").Finished += written => PPManager.SetString(key, written);
        foreach ((string name, string key, string label, Action<bool> set) in Switches)
        {
            Button button = body.Part<Button>(name);
            Turn(PPManager.GetBool(key));
            button.Clicked += () => Turn(!PPManager.GetBool(key));

            void Turn(bool isOn)
            {
                PPManager.SetInt(key, isOn ? 1 : 0);
                set(isOn);
                button.Node.Part<Text>("Text").Value = $"{(isOn ? "✓ " : "")}{label}";
            }
        }
        Node pattern = body.Part("Feel/Content/Tag");
        foreach (string tag in GameVibrationController.Names)
        {
            Node button = pattern.Copy(pattern.Parent);
            button.Active = true;
            button.Part<Text>("Text").Value = tag;
            button.Get<Button>()!.Clicked += () => SceneManager.VibrationController.PlayVibra(tag);
        }

        TextField Fill(string name, string key, string now)
        {
            TextField field = body.Part<TextField>(name);
            field.Written = PPManager.GetString(key) is { Length: > 0 } known ? known : now;
            return field;
        }

        void Leave(Action then)
        {
            PPManager.SetString(StageField, stage.Written);
            PPManager.SetString(BackgroundField, place.Written);
            GC_PopupController.PopupClose(isAll: true);
            then();
        }
    }

    protected override void OnCreated()
    {
        foreach ((_, string key, _, Action<bool> set) in Switches)
            set(PPManager.GetBool(key));
    }

    /// <summary>The stage after this one; whoever is through comes home.</summary>
    public static void NextStory(string stage)
    {
        if (stage.Split('_') is [var chapter, var number] && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int last)
            && last < LastStages.GetValueOrDefault(chapter))
            PlayStoryAt($"{chapter}_{last + 1}");
        else
            SceneLoadManager.Instance?.LoadScene(SceneName.Home, LeaveSeconds);
    }

    /// <summary>Shows a place or a close look by itself, as it is in a stage: "bg_hall@1_3".</summary>
    public void LoadBG(string text)
    {
        string[] parts = text.Split('@');
        bool isZoom = parts[0].StartsWith("zmbg_", StringComparison.Ordinal);
        var place = new GameBackgroundData
        {
            BackgroundID = parts[0],
            AtStage = parts.ElementAtOrDefault(1) ?? "",
            Type = isZoom ? TmxRootType.Zoom : TmxRootType.Background,
        };
        AssetBundleDownloader.Instance!.DownloadAssetBundle([isZoom ? "zmbg" : place.BackgroundID], (_, isComplete, _) =>
        {
            if (!isComplete)
                return;
            SceneManager.SaveController.ClearAll();
            SceneManager.CharacterStandingController.destroyAllChara();
            SceneManager.MainController.InitForDebug(place.AtStage);
            if (isZoom)
            {
                SceneManager.BackgroundController.Load_ZoomBackground(place);
                return;
            }
            SceneManager.BackgroundController.ClearData();
            SceneManager.BackgroundController.Load_Background(place);
        });
    }
}
