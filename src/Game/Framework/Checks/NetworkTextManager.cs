namespace Game.Framework;

/// <summary>Fetches pages such as the terms of use as plain text.</summary>
public sealed class NetworkTextManager : NetworkExtensions
{
    public void TextFromWeb(string url, Action<string>? callback) => GetTextFromWeb(url, text => callback?.Invoke(text));
}
