using System.Collections;
using System.Numerics;

namespace Game.Framework;

public enum ResourcesRegion
{
    Dropbox = 0,
    SystemSetting = 1,
}

/// <summary>Where pictures and sounds come from, and what the loading scene passes on to the next one.</summary>
public static partial class GlobalGameSetting
{
    /// <summary>The centre of a place, measured from its upper left corner.</summary>
    public static readonly Vector2 LocalBackgroundPosition = new(1218f, -750f);

    /// <summary>The centre of a close-up, measured from its upper left corner.</summary>
    public static readonly Vector2 LocalZoomPosition = new(600f, -336f);

    private const string CommonScene = "AppCommonSceneSO";

    private static readonly PerWorld<State> Here = new(() => new State());

    public static bool isTestAssetbundle { get => Here.Value.IsTestAssetbundle; set => Here.Value.IsTestAssetbundle = value; }

    public static ResourcesRegion LoadingRegion { get => Here.Value.LoadingRegion; set => Here.Value.LoadingRegion = value; }

    /// <summary>The stage that is being played or about to be opened.</summary>
    public static string Current_Stage { get => Here.Value.CurrentStage; set => Here.Value.CurrentStage = value; }

    public static bool Debug_Waku { get => Here.Value.DebugFrame; set => Here.Value.DebugFrame = value; }

    public static bool Debug_AutoSave { get => Here.Value.DebugAutoSave; set => Here.Value.DebugAutoSave = value; }

    public static bool iOSReview { get => Here.Value.IsReview; set => Here.Value.IsReview = value; }

    /// <summary>The sheets of the next scene, set by the loading scene until that scene has read them.</summary>
    public static List<LoadSceneSO.CSVTag>? List_CSV { get => Here.Value.SceneSheets; set => Here.Value.SceneSheets = value; }

    /// <summary>Loads the sheets that every scene shares, once per run.</summary>
    public static IEnumerator _LoadCommonResources()
    {
        if (Here.Value.HasCommonSheets)
            yield break;
        Here.Value.HasCommonSheets = true;
        foreach (LoadSceneSO.CSVTag sheet in TableAsset.Load<LoadSceneSO>(CommonScene)?.List_CSV ?? [])
        {
            yield return Waits.For(done => TextLoader.AlwaysCaches(sheet._CSVTag, sheet._SheetName, done));
        }
        yield return null;
    }

    /// <summary>Loads the sheets that the loading scene has listed for this scene.</summary>
    public static IEnumerator _LoadSceneSOResources()
    {
        foreach (LoadSceneSO.CSVTag sheet in List_CSV ?? [])
        {
            yield return Waits.For(done => TextLoader.Caches(sheet._CSVTag, sheet._SheetName, done));
        }
        List_CSV = null;
        yield return null;
    }

    /// <summary>The bundle of a voice: "voice_" and the first parts of its name. The longer the name, the more parts are used.</summary>
    public static string ParseVoiceABTag(string voiceName)
    {
        string[] parts = voiceName.Split('_');
        int used = parts.Length switch
        {
            3 => 1,
            4 or 5 or 6 => 2,
            _ => parts.Length - 1,
        };
        return $"voice_{string.Join('_', parts[..used])}";
    }

    private sealed class State
    {
        public bool IsTestAssetbundle { get; set; }

        public ResourcesRegion LoadingRegion { get; set; } = ResourcesRegion.SystemSetting;

        public string CurrentStage { get; set; } = "";

        public bool DebugFrame { get; set; }

        public bool DebugAutoSave { get; set; }

        public bool IsReview { get; set; }

        public List<LoadSceneSO.CSVTag>? SceneSheets { get; set; }

        public bool HasCommonSheets { get; set; }
    }
}
