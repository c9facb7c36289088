namespace Game.Framework;

public enum enumPlayPlatform
{
    PC = 0,
    Mobile = 1,
    Switch = 2,
}

public enum enumChapterNo
{
    Chapter0 = 0,
    Chapter1 = 1,
    Chapter2 = 2,
    Special = 99,
}

public enum JobSpot
{
    dining = 0,
    kitchen = 1,
    lobby = 2,
    bar = 3,
    none = 99,
}

public enum MiniGameMode
{
    TapJob = 0,
    TimeJob = 1,
    TimeJobPlay = 2,
    none = 99,
    DebugMode = 100,
}

/// <summary>Unsaved values that scenes share.</summary>
public static partial class GlobalData
{
    /// <summary>The format of dates in sheets.</summary>
    public const string DataTimeJPFormat = "yyyy/MM/dd HH:mm:ss";

    /// <summary>The hour, in trusted time, at which a new day starts.</summary>
    public const int DayChangeTime = 5;

    public const string Tag_SceneManager = "SceneManager";

    private static readonly PerWorld<State> Here = new(() => new State());

    public static enumPlayPlatform PlayPlatform { get => Here.Value.PlayPlatform; set => Here.Value.PlayPlatform = value; }

    public static bool FirstTitleView { get => Here.Value.FirstTitleView; set => Here.Value.FirstTitleView = value; }

    public static enumChapterNo TargetChapterNo { get => Here.Value.TargetChapterNo; set => Here.Value.TargetChapterNo = value; }

    public static bool isVAIVEMode { get => Here.Value.Vibrates; set => Here.Value.Vibrates = value; }

    public static JobSpot Archive_ShowJobSpot { get => Here.Value.ArchiveSpot; set => Here.Value.ArchiveSpot = value; }

    public static int Archive_SelectSpotIndex { get => Here.Value.ArchiveIndex; set => Here.Value.ArchiveIndex = value; }

    public static MiniGameMode MiniGame_Mode { get => Here.Value.MiniGameMode; set => Here.Value.MiniGameMode = value; }

    public static bool bJinmonQuestionTutorial { get => Here.Value.IsQuestionTutorial; set => Here.Value.IsQuestionTutorial = value; }

    public static bool bAutoMode { get => Here.Value.IsAutoMode; set => Here.Value.IsAutoMode = value; }

    public static bool isGalleryShowSPStill { get => Here.Value.ShowsSpecialStill; set => Here.Value.ShowsSpecialStill = value; }

    public static bool isGalleryShowMovieStill { get => Here.Value.ShowsMovieStill; set => Here.Value.ShowsMovieStill = value; }

    /// <summary>Whether a lost save may be restored from the backup file.</summary>
    public static bool isEs3RestoreBackup { get => Here.Value.MayRestoreBackup; set => Here.Value.MayRestoreBackup = value; }

    public static bool isRunInitDropItemHistory { get => Here.Value.RebuildsDropHistory; set => Here.Value.RebuildsDropHistory = value; }

    public static bool isTimeJobConsistencyCheck { get => Here.Value.ChecksTimeJobs; set => Here.Value.ChecksTimeJobs = value; }

    private sealed class State
    {
        public enumPlayPlatform PlayPlatform { get; set; } = enumPlayPlatform.Switch;

        public bool FirstTitleView { get; set; }

        public enumChapterNo TargetChapterNo { get; set; }

        public bool Vibrates { get; set; }

        public JobSpot ArchiveSpot { get; set; } = JobSpot.none;

        public int ArchiveIndex { get; set; }

        public MiniGameMode MiniGameMode { get; set; } = MiniGameMode.none;

        public bool IsQuestionTutorial { get; set; }

        public bool IsAutoMode { get; set; }

        public bool ShowsSpecialStill { get; set; }

        public bool ShowsMovieStill { get; set; }

        public bool MayRestoreBackup { get; set; }

        public bool RebuildsDropHistory { get; set; }

        public bool ChecksTimeJobs { get; set; }
    }
}
