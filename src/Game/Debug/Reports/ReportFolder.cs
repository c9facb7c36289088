using System.Collections;
using System.Globalization;

namespace Game.Debug;

/// <summary>Stores reports when no chat is set up: beside the player's save, each in its own folder.</summary>
public sealed class ReportFolder : IReportChat, ITaskBoard
{
    public IEnumerator Post(string channel, string message, ReportFile? file, Action<ReportEnd> done)
    {
        Task<bool> saving = Save(PlaceOf(channel), "message.txt", message, file);
        yield return saving;
        done(saving.Result ? ReportEnd.Saved : ReportEnd.Failed);
    }

    public IEnumerator Open(string board, IReadOnlyList<string> lists, Action<bool> done)
    {
        done(true);
        yield break;
    }

    public IEnumerator Upload(BoardCard card, Action<string?> done)
    {
        string folder = PlaceOf(card.List);
        Task<bool> saving = Save(folder, "card.txt", $"{card.Title}\n\n{card.Description}", file: null);
        yield return saving;
        done(saving.Result ? folder : null);
    }

    public IEnumerator Attach(string card, ReportFile file, Action<bool> done)
    {
        Task<bool> saving = Work.Run(() => TryTo(() => File.WriteAllBytes(Path.Combine(card, file.Name), file.Content)));
        yield return saving;
        done(saving.Result);
    }

    /// <summary>Reports that are written in the same second share a folder.</summary>
    private static string PlaceOf(string kind) => ToolFiles.PathOf($"{Clock.Date.ToString("yyyyMMdd_HHmmss", CultureInfo.InvariantCulture)}_{kind}");

    private static Task<bool> Save(string folder, string name, string text, ReportFile? file) => Work.Run(() => TryTo(() =>
    {
        Directory.CreateDirectory(folder);
        File.AppendAllText(Path.Combine(folder, name), $"{text}\n");
        if (file is not null)
            File.WriteAllBytes(Path.Combine(folder, file.Name), file.Content);
    }));

    /// <summary>Returns false if writing fails: the disk may be full, which is perhaps the very thing to report.</summary>
    private static bool TryTo(Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
