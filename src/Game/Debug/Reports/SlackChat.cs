using System.Collections;
using System.Globalization;
using Game.Framework;

namespace Game.Debug;

/// <summary>The team's chat on the web.</summary>
public sealed class SlackChat(string token, string address = "https://slack.com/api/") : IReportChat
{
    private const string Json = "application/json; charset=utf-8";

    /// <summary>Posts the message first: the answer contains the channel's id, which is needed to attach files.</summary>
    public IEnumerator Post(string channel, string message, ReportFile? file, Action<ReportEnd> done)
    {
        Reply? posted = null;
        yield return SendCall("chat.postMessage", JsonRecord.Write(new { channel, text = message }), Json, reply => posted = reply);
        bool isSent = posted is not null;
        if (posted is not null && file is not null)
            yield return Upload(posted.channel, file, success => isSent = success);
        done(isSent ? ReportEnd.Sent : ReportEnd.Failed);
    }

    private IEnumerator Upload(string channel, ReportFile file, Action<bool> done)
    {
        string form = new WebForm().Add("filename", file.Name).Add("length", file.Content.Length.ToString(CultureInfo.InvariantCulture)).ToString();
        Reply? place = null;
        yield return SendCall("files.getUploadURLExternal", form, WebForm.ContentType, reply => place = reply);
        if (place is null)
        {
            done(false);
            yield break;
        }
        using (WebRequest upload = WebRequest.Post(place.upload_url, new ByteArrayContent(file.Content), []))
        {
            yield return upload;
            if (upload.Error is not null)
            {
                done(false);
                yield break;
            }
        }
        yield return SendCall("files.completeUploadExternal", JsonRecord.Write(new { files = new[] { new { id = place.file_id, title = file.Name } }, channel_id = channel }), Json,
            reply => done(reply is not null));
    }

    /// <summary>Calls back with null if the chat cannot be reached or refuses the request.</summary>
    private IEnumerator SendCall(string call, string body, string contentType, Action<Reply?> done)
    {
        using WebRequest request = WebRequest.Post(address + call, body, contentType, [("Authorization", $"Bearer {token}")]);
        yield return request;
        done(request.Error is null && JsonRecord.Read<Reply>(request.Text) is { ok: true } reply ? reply : null);
    }

    private sealed class Reply
    {
        public bool ok;
        public string channel = "";
        public string upload_url = "";
        public string file_id = "";
    }
}
