using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Services;

/// <summary>The JSON object in the body of a request. Clients send numbers as numbers or as texts, and unused fields as an empty text or 0.</summary>
internal sealed class Request(JsonObject body)
{
    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public IEnumerable<KeyValuePair<string, JsonNode?>> Members => body;

    /// <summary>The client's id for this request, so that it can be repeated if there was no answer; empty for most requests.</summary>
    public string Name { get; init; } = "";

    /// <summary>Proves with which account the sender has signed in; empty for most requests.</summary>
    public string Token { get; init; } = "";

    /// <summary>The player that the request is about.</summary>
    public string Player => Has("userId") ? Text("userId") : Text("id");

    public bool Has(string name) => body.ContainsKey(name);

    public JsonNode? Value(string name) => body[name]?.DeepClone();

    public string Text(string name) => body[name]?.ToString() ?? "";

    public int Number(string name) => Text(name) is var text and not "" ? int.Parse(text, CultureInfo.InvariantCulture) : 0;

    /// <summary>A list that is sent as a text, such as "3, 5".</summary>
    public long[] Numbers(string name) =>
        [.. Text(name).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(number => long.Parse(number, CultureInfo.InvariantCulture))];

    public JsonArray List(string name) => body[name] as JsonArray ?? [];

    public string[] Texts(string name) => [.. List(name).Select(text => $"{text}")];

    /// <summary>A list of JSON values that is sent as a text.</summary>
    public JsonArray Values(string name) =>
        Text(name) is var text and not "" ? JsonNode.Parse(text) as JsonArray ?? throw Refusal.Of($"{name} is not a list.") : [];

    public override string ToString() => Write(body);

    public static string Write(JsonNode node) => node.ToJsonString(Readable);
}

/// <summary>Thrown to refuse a request. The client finds the reason in the answer's "message".</summary>
internal sealed class Refusal(int status, string message) : Exception(message)
{
    public int Status => status;

    public static Refusal Of(string message) => new(StatusCodes.Status400BadRequest, message);
}
