using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The tools for writers in the menu of a stage: they lead to any stage, place, item and flag without playing up to it.</summary>
public sealed partial class SM_GameDebug : ExtendedBehaviour<SM_StoryGame>
{
    private const string StageField = "debug_stageName";
    private const string BackgroundField = "debug_background";

    /// <summary>The addresses of a writer's own sheets, for his other tools. The game only stores them.</summary>
    private static readonly (string Field, string Key)[] OwnPlaces =
        [("Folder", "debug_localFilePath"), ("Sheet", "debug_googleSheetURL"), ("CommonSheet", "debug_commonSheetID")];

    private static readonly (string Button, string Key, string Label, Action<bool> Set)[] Switches =
    [
        ("Frame", "debug_waku", "框線", isOn => GlobalGameSetting.Debug_Waku = isOn),
        ("AutoSave", "debug_autosave", "自動存檔", isOn => GlobalGameSetting.Debug_AutoSave = isOn),
    ];

    /// <summary>The last stages up to which <see cref="NextStory"/> continues, by chapter.</summary>
    private static readonly Dictionary<string, int> LastStages = new(StringComparer.Ordinal) { ["1"] = 15, ["2"] = 8 };

    private Node _settings = null!;                     // while its popup is open

    private string WrittenStage => _settings.Part<TextField>("Stage").Written;

    private string WrittenPlace => _settings.Part<TextField>("Background").Written;

    /// <summary>Opens the popup in which a writer can play any stage, and see any place as it is in a stage.</summary>
    public void ShowSettingPanel()
    {
        _settings = GC_PopupController.ShowPopupTemplate(Popup.L, "幕後", Template.Of("StoryUI/Settings"), "btn_close").TemplateObject!;
        Fill("Stage", StageField, GlobalGameSetting.Current_Stage);
        Fill("Background", BackgroundField, SceneManager.BackgroundController.ActiveBackgroundName);
        foreach ((string field, string key) in OwnPlaces)
            Fill(field, key, "");
        foreach ((string name, string key, string label, Action<bool> set) in Switches)
        {
            Button button = _settings.Part<Button>(name);
            Turn(PPManager.GetBool(key));
            button.Clicked += () => Turn(!PPManager.GetBool(key));

            void Turn(bool isOn)
            {
                PPManager.SetInt(key, isOn ? 1 : 0);
                set(isOn);
                button.Node.Part<Text>("Text").Value = $"{(isOn ? "✓ " : "")}{label}";
            }
        }
        foreach ((string name, Action act) in (ReadOnlySpan<(string, Action)>)
        [
            ("Play", ButtonPlay_Clicked), ("Next", () => Leave(() => NextStory(WrittenStage))), ("Stages", Button_ShowStageSelect),
            ("Show", ButtonLoadDebugBackgroundClicked), ("Places", ShowMoveMenu), ("Things", ShowDebugGameMenu),
            ("Feel", ShowVibePanel), ("Waves", btn_GetAllArchive_click), ("Click", btn_GetAllGalleryCard_click),
        ])
            _settings.Part<Button>(name).Clicked += act;
    }

    public void ButtonPlay_Clicked() => Leave(() => PlayStoryAt(WrittenStage));

    public void ButtonLoadDebugBackgroundClicked() => Leave(() => LoadBG(WrittenStage == "" ? WrittenPlace : $"{WrittenPlace}@{WrittenStage}"));

    /// <summary>Lists all stages that have a script.</summary>
    public void Button_ShowStageSelect() => Show("選一幕", "debug/StageSelect");

    /// <summary>Lists the writer's own places and all of the plan. Each is shown as it is in the stage that was entered.</summary>
    public void ShowMoveMenu() => Choose(Show("選地方", "debug/MoveMenu").Part("Known"),
        from place in TextLoader.LoadToDictionary("gamesetting", "Map")
        select (place.Value, (Action)(() =>
        {
            _settings.Part<TextField>("Background").Written = place.Key;
            ButtonLoadDebugBackgroundClicked();
        })));

    /// <summary>Lists the items in the bag and all others of the story, so that a writer can have them without finding them.</summary>
    public void ShowDebugGameMenu() => Choose(Show("拿東西", "GameFakeMenu").Part("Known"),
        from thing in SceneManager.ItemsController.ListItemsData
        select (thing.ItemName, (Action)(() => Leave(() => SceneManager.ItemsController.AddItemInfo(thing.ItemID, isShowPopup: true)))));

    /// <summary>Lists all vibrations.</summary>
    public void ShowVibePanel() => Choose(Show("震動", "StoryUI/Choices"), from tag in GameVibrationController.Names select (tag, (Action)(() => PlayVibe(tag))));

    public void PlayVibe(string tag) => SceneManager.VibrationController.PlayVibra(tag);

    /// <summary>Plays a long sound, as a test.</summary>
    public void btn_GetAllArchive_click()
    {
        AudioExtentions.Stop("se/umi2", 0f);
        AudioExtentions.Play("se/umi2");
    }

    /// <summary>Plays a short sound, as a test.</summary>
    public void btn_GetAllGalleryCard_click() => PlaySound("button");

    /// <summary>Plays any stage, from any scene. "s_2" is short for "shuttle_2".</summary>
    public static void PlayStoryAt(string stage)
    {
        PPManager.SetString(StageField, stage);
        GlobalGameSetting.Current_Stage = stage.StartsWith("s_", StringComparison.Ordinal) ? $"shuttle_{stage[2..]}" : stage;
        OpeningChapter.Skip();
        GlobalGameSetting.isTestAssetbundle = true;     // otherwise the story scene only accepts players who come from the chart
        SceneLoadManager.Instance?.LoadScene(SceneName.StoryGame);
    }

    /// <summary>Plays the next stage of the chapter, and returns to the lobby after the last one.</summary>
    public static void NextStory(string stage)
    {
        if (stage.Split('_') is [var chapter, var number] && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int last)
            && last < LastStages.GetValueOrDefault(chapter))
            PlayStoryAt($"{chapter}_{last + 1}");
        else
            SceneLoadManager.Instance?.LoadScene(SceneName.Home);
    }

    /// <summary>Shows a place or a close-up by itself, as it is in a stage: "bg_hall@1_3".</summary>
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
        (string tag, string sheet, string startTag) = StageBundles.Split(place.AtStage);
        AssetBundleDownloader.Instance!.DownloadAssetBundle([isZoom ? "zmbg" : place.BackgroundID], (_, isComplete, _) =>
        {
            if (isComplete)
                TextLoader.Caches([(tag, sheet)], Show);
        });

        void Show()
        {
            SceneManager.SaveController.ClearAll();
            SceneManager.CharacterStandingController.destroyAllChara();
            SceneManager.MainController.InitForDebug(StageLoader.LoadGameCSV(tag, sheet, startTag));
            if (isZoom)
            {
                SceneManager.BackgroundController.Load_ZoomBackground(place);
                return;
            }
            SceneManager.BackgroundController.ClearData();
            SceneManager.BackgroundController.Load_Background(place);
        }
    }

    protected override void OnCreated()
    {
        foreach ((_, string key, _, Action<bool> set) in Switches)
            set(PPManager.GetBool(key));
    }

    private static Node Show(string title, string page) =>
        GC_PopupController.ShowPopupTemplate(Popup.L, title, Template.Of(page), "btn_close").TemplateObject!;

    private static void Choose(Node list, IEnumerable<(string Label, Action Act)> choices)
    {
        Node pattern = list.Part("Content/Choice");
        foreach ((string label, Action act) in choices)
        {
            Node button = pattern.Copy(pattern.Parent);
            button.Active = true;
            button.Part<Text>("Text").Value = label;
            button.Get<Button>()!.Clicked += act;
        }
    }

    /// <summary>Fills a text field, and saves every change of it.</summary>
    private void Fill(string name, string key, string now)
    {
        TextField field = _settings.Part<TextField>(name);
        field.Written = PPManager.GetString(key) is { Length: > 0 } saved ? saved : now;
        field.Changed += written => PPManager.SetString(key, written);
    }

    /// <summary>Saves what was entered, closes all popups, and continues.</summary>
    private void Leave(Action then)
    {
        PPManager.SetString(StageField, WrittenStage);
        PPManager.SetString(BackgroundField, WrittenPlace);
        GC_PopupController.PopupClose(isAll: true);
        then();
    }
}
