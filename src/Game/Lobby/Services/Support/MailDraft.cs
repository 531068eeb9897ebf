using System.Net.Mail;
using System.Text;

namespace Spindrift.Lobby;

/// <summary>The text of an .eml file that mail programs open as an unsent mail. They fill in the sender.</summary>
sealed class MailDraft
{
    /// <summary>Separates the parts of the mail. All parts are in Base64, which has no "-".</summary>
    const string Boundary = "next-part";

    readonly StringBuilder _text = new();

    /// <summary>Throws if the recipient is not exactly one address, as it may come from a server.</summary>
    public MailDraft(string to, string subject, string body)
    {
        Lines("X-Unsent: 1", $"To: {new MailAddress(to).Address}", $"Subject: {Words(subject)}", "MIME-Version: 1.0",
            $"Content-Type: multipart/mixed; boundary=\"{Boundary}\"", "");
        Part("Content-Type: text/plain; charset=utf-8", Encoding.UTF8.GetBytes(body));
    }

    public void Attach(string name, byte[] content) =>
        Part($"Content-Type: application/octet-stream\r\nContent-Disposition: attachment; filename=\"{Words(name)}\"", content);

    public override string ToString() => $"{_text}--{Boundary}--\r\n";

    /// <summary>Encodes a text for a header. Safe texts stay as they are, others are encoded in pieces of the permitted length.</summary>
    static string Words(string text) => text.All(static letter => letter is >= ' ' and <= '~' and not '"')
        ? text
        : string.Join("\r\n ", text.EnumerateRunes().Chunk(10)
            .Select(static piece => $"=?utf-8?B?{Convert.ToBase64String(Encoding.UTF8.GetBytes(string.Concat(piece)))}?="));

    void Part(string headers, byte[] content) => Lines($"--{Boundary}", headers, "Content-Transfer-Encoding: base64", "",
        Convert.ToBase64String(content, Base64FormattingOptions.InsertLineBreaks));

    void Lines(params ReadOnlySpan<string> lines)
    {
        foreach (var line in lines) _text.Append(line).Append("\r\n");
    }
}
