using System.Collections;
using System.Globalization;
using Game.Framework;

namespace Game.Debug;

/// <summary>The team's board on the web.</summary>
public sealed class TrelloBoard(string key, string token, string address = "https://api.trello.com/1/") : ITaskBoard
{
    private readonly Dictionary<string, string> _lists = new(StringComparer.Ordinal);

    public IEnumerator Open(string board, IReadOnlyList<string> lists, Action<bool> done)
    {
        Thing[]? boards = null;
        yield return Get("members/me/boards", found => boards = found);
        if (boards?.FirstOrDefault(found => found.name == board) is not { } own)
        {
            done(false);
            yield break;
        }
        yield return Get($"boards/{own.id}/lists", found => Remember(found ?? []));
        foreach (string list in lists.Where(list => !_lists.ContainsKey(list)))
            yield return Post("lists", new WebForm().Add("name", list).Add("idBoard", own.id), made => Remember(made is null ? [] : [made]));
        done(lists.All(_lists.ContainsKey));
    }

    public IEnumerator Upload(BoardCard card, Action<string?> done) => Post("cards",
        new WebForm().Add("name", card.Title).Add("desc", card.Description).Add("idList", _lists.GetValueOrDefault(card.List, "")).Add("pos", card.IsOnTop ? "top" : "bottom"),
        made => done(made?.id));

    public IEnumerator Attach(string card, ReportFile file, Action<bool> done)
    {
        using var form = new MultipartFormDataContent { { new ByteArrayContent(file.Content), "file", file.Name } };
        using WebRequest request = WebRequest.Post(Signed($"cards/{card}/attachments"), form, []);
        yield return request;
        done(request.Error is null);
    }

    private void Remember(IEnumerable<Thing> lists)
    {
        foreach (Thing list in lists)
            _lists[list.name] = list.id;
    }

    private string Signed(string path) => string.Create(CultureInfo.InvariantCulture, $"{address}{path}?key={Uri.EscapeDataString(key)}&token={Uri.EscapeDataString(token)}");

    private IEnumerator Get(string path, Action<Thing[]?> done)
    {
        using WebRequest request = WebRequest.Get(Signed(path));
        yield return request;
        done(request.Error is null ? JsonRecord.Read<Thing[]>(request.Text) : null);
    }

    private IEnumerator Post(string path, WebForm form, Action<Thing?> done)
    {
        using WebRequest request = WebRequest.Post(Signed(path), form.ToString(), WebForm.ContentType, []);
        yield return request;
        done(request.Error is null ? JsonRecord.Read<Thing>(request.Text) : null);
    }

    private sealed class Thing
    {
        public string id = "";
        public string name = "";
    }
}
