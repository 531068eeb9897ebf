using System.Security.Cryptography;
using System.Text;

namespace Spindrift.Dormant;

/// <summary>
/// Decodes Base64 text that was encrypted with a repeating key, such as the build's <c>deepLinkDecryptionKey</c>. This only makes a link
/// unreadable at first sight and does not prove who sent it. Can be used on any thread.
/// </summary>
public sealed class DeepLinkDecryptor
{
    readonly byte[] keyBytes;

    public DeepLinkDecryptor(string keyString)
    {
        ArgumentException.ThrowIfNullOrEmpty(keyString);
        keyBytes = Encoding.UTF8.GetBytes(keyString);
    }

    public DeepLinkDecryptor(byte[] keyBytes)
    {
        ArgumentNullException.ThrowIfNull(keyBytes);
        this.keyBytes = keyBytes.Length > 0 ? [.. keyBytes] : throw new ArgumentException("Empty key");
    }

    /// <summary>Decrypts a text. The result and the hash are null if it is not Base64.</summary>
    /// <param name="hashString">SHA-1 of the result, to tell links apart.</param>
    public string? Decrypt(string text, out string? hashString)
    {
        hashString = null;
        var veiled = new byte[text.Length];
        if (!Convert.TryFromBase64String(text, veiled, out var length)) return null;
        var plain = DoXor(veiled[..length]);
        hashString = Convert.ToHexString(SHA1.HashData(plain));
        return Encoding.UTF8.GetString(plain);
    }

    public byte[] DoXor(byte[] bytes) => [.. bytes.Select((value, i) => (byte)(value ^ keyBytes[i % keyBytes.Length]))];
}
