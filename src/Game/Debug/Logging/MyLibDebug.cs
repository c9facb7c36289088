namespace Game.Debug.MyDebug;

/// <summary>What the helpers beside it remember for the run.</summary>
public static class MyLibDebug
{
    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>A file was written already: what comes now is added to it.</summary>
    public static bool FileOverride { get => Here.Value.FileOverride; set => Here.Value.FileOverride = value; }

    /// <summary>Off: the notes say nothing.</summary>
    public static bool ViewLogFlg { get => Here.Value.ViewLogFlg; set => Here.Value.ViewLogFlg = value; }

    public static List<string> ListData => Here.Value.ListData;

    /// <summary>When the measuring began, by the device's clock.</summary>
    public static DateTime D_time { get => Here.Value.D_time; set => Here.Value.D_time = value; }

    private sealed class State
    {
        public bool FileOverride { get; set; }

        public bool ViewLogFlg { get; set; } = true;

        public List<string> ListData { get; } = [];

        public DateTime D_time { get; set; }
    }
}
