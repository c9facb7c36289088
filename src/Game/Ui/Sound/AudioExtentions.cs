namespace Game.Ui;

public static class AudioExtentions
{
    private static readonly PerWorld<string> MusicBundle = new(() => "");

    /// <summary>The bundle of the music that plays; empty when none does.</summary>
    public static string ABTag_PlayBGM { get => MusicBundle.Value; set => MusicBundle.Value = value; }

    public static void Play(string path)
    {
    }
}

public static class AudioName
{
    /// <summary>The effects that are built in.</summary>
    public static readonly IReadOnlyList<string> ListResourceSE = ["ok", "cancel", "button", "open", "close", "tab", "start"];
}
