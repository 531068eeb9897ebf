/*
 * Formats and writes the log lines of the network code. Request only returns its line, which the
 * sender logs, while Write logs an answer itself and picks the channel by status. Both pass their
 * text through the same helpers, which mask tokens and link ids and replace long texts.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Spindrift.Framework;

/// <summary>Log lines for requests and answers. They never contain the session token or the parameters of links.</summary>
static partial class NetworkLog
{
    const string Mask = "***";
    /// <summary>
    /// The longest text shown, in characters: 2000 are still logged, 2001 become "so large".
    /// </summary>
    const int Longest = 2000;

    /// <summary>
    /// The invariant culture keeps digits and separators the same on every device.
    /// </summary>
    static string Now => DateTimeProvider.Now.ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture);

    internal static string Request(string url, Dictionary<string, string> headers, Dictionary<string, string>? form)
    {
        // The comparison is exact, so the header must be stored under the manager's constant to be
        // masked.
        var shown = headers.Select(static h => $"{h.Key}: {(h.Key == NetworkRequestManager.Authorization ? Mask : h.Value)} ");
        var fields = form is { Count: > 0 }
            ? " postParams: " + string.Concat(form.Select(static f => $" [{f.Key}] => {WithoutToken(Short(f.Value))}"))
            : "";
        return $"{Now}  request url: {WithoutLinkId(url)} headers: {string.Concat(shown)}{fields}";
    }

    internal static void Write(string url, NetworkResponse response)
    {
        url = WithoutLinkId(url);
        // A status of 400 or more is logged only under LogNetworkErrors, with the whole answer. It
        // does not fall through to the other switch, so with that flag off nothing is written.
        if (response.responseCode >= 400)
        {
            if (DebugModel.LogNetworkErrors)
                Log.Error($"{Now} response url: {url} WWW:responceCode:{response.responseCode} WWW:error:{WithoutToken(response.answer)}");
        }
        else if (DebugModel.EnablePlinthLogs)
        {
            var headers =
                response.responseHeaders is { } all ? string.Concat(all.Select(static h => $"{h.Key}: {h.Value}")) : " no headers ";
            DebugConsole.Log($"{Now} response url: {url} headers: {headers} answer:{WithoutToken(Short(response.answer))}");
        }
    }

    /// <summary>
    /// Keeps the key and replaces the value: {"token":"abc"} becomes {"token":"***"}. A value
    /// without quotes gets them, and null gives an empty string.
    /// </summary>
    internal static string WithoutToken(string? json) => TokenValue().Replace(json ?? "", $"$1\"{Mask}\"");

    static string WithoutLinkId(string url) =>
        url.Contains("/deeplink/", StringComparison.Ordinal) ? url[..(url.LastIndexOf('/') + 1)] + Mask : url;

    static string Short(string? text) => text is null ? "null" : text.Length > Longest ? "so large" : text;

    /// <summary>Matches a token, even if it is cut off or not in quotes.</summary>
    [GeneratedRegex("""("(?:token|fg_tags)"\s*:\s*)("(\\.|[^"\\])*"?|[^,}\s]+)""")]
    private static partial Regex TokenValue();
}
