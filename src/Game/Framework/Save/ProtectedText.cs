using System.Security.Cryptography;
using System.Text;

namespace Game.Framework;

/// <summary>
/// Encrypts the few values that must not be readable on the disk. The key is random and stored in a file that only the player's account can read.
/// </summary>
public sealed class ProtectedText
{
    private const string Mark = "protected:";
    private const int NonceSize = 12;
    private const int TagSize = 16;

    private readonly Lazy<byte[]> _key;

    public ProtectedText(string? keyFile) => _key = new Lazy<byte[]>(() => KeyFrom(keyFile));

    public string Protect(string plain)
    {
        if (plain == "")
            return "";
        byte[] text = Encoding.UTF8.GetBytes(plain);
        byte[] sealedText = new byte[NonceSize + TagSize + text.Length];
        Span<byte> nonce = sealedText.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(_key.Value, TagSize);
        cipher.Encrypt(nonce, text, sealedText.AsSpan(NonceSize + TagSize), sealedText.AsSpan(NonceSize, TagSize));
        return Mark + Convert.ToBase64String(sealedText);
    }

    /// <summary>
    /// Returns the plain text. Values that were stored before there was encryption are returned unchanged, those that cannot be decrypted as an empty text.
    /// </summary>
    public string Reveal(string stored)
    {
        if (!stored.StartsWith(Mark, StringComparison.Ordinal))
            return stored;
        try
        {
            byte[] sealedText = Convert.FromBase64String(stored[Mark.Length..]);
            byte[] text = new byte[sealedText.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(_key.Value, TagSize);
            cipher.Decrypt(sealedText.AsSpan(0, NonceSize), sealedText.AsSpan(NonceSize + TagSize), sealedText.AsSpan(NonceSize, TagSize), text);
            return Encoding.UTF8.GetString(text);
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException or OverflowException)
        {
            return "";
        }
    }

    private static byte[] KeyFrom(string? keyFile)
    {
        if (keyFile is not null && File.Exists(keyFile) && File.ReadAllBytes(keyFile) is { Length: 32 } saved)
            return saved;
        byte[] key = RandomNumberGenerator.GetBytes(32);
        if (keyFile is null)
            return key;
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(keyFile, options);
        file.Write(key);
        return key;
    }
}
