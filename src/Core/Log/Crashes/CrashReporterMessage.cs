/*
 * Builds the JSON document of one crash and writes it in full, without the token or shortened. The
 * constructor fills the document from the message that caused the report and the queued log lines,
 * and CrashReporter then adds its own keys. Those must be added before sending starts, because the
 * worker thread reads the same document. Body and Custom create the nested paths that
 * ToShortString and SetCustomKey later look up by name, so a renamed key has to change in both
 * places.
 */
using System.Globalization;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>A crash report in the collector's format.</summary>
public sealed class CrashReporterMessage
{
    public const int SHORT_STRING_MAX_MESSAGE_LENGTH = 200, SHORT_STRING_MAX_STACK_TRACE_LENGTH = 1000;

    const string Cut = "...";

    readonly JSONClass _json = new();

    /// <summary>
    /// Reads messageQueue to its end before returning, which lets the caller hold its lock only
    /// during construction.
    /// </summary>
    public CrashReporterMessage(
        CrashReporter.Message lastMessage, string accessToken, string environment, string codeVersion, string platform,
        IEnumerable<CrashReporter.Message> messageQueue)
    {
        var data = new JSONClass();
        _json["access_token"] = accessToken;
        _json["data"] = data;
        data["environment"] = environment;
        data["level"] = MessageLevelType(lastMessage.level);
        data["timestamp"] = new JSONData(TimeUtils.GetUnixTimeStamp());
        data["code_version"] = codeVersion;
        data["platform"] = platform;
        data["body"] = Body(lastMessage);
        data["custom"] = Custom(messageQueue);
    }

    /// <summary>The collector's name for a level.</summary>
    public static string MessageLevelType(LogLevel level) => level switch
    {
        LogLevel.Assert => "info",
        LogLevel.Error => "error",
        LogLevel.Exception => "critical",
        LogLevel.Warning => "warning",
        _ => "debug",
    };

    /// <summary>Adds a value, unless the report already has one under that key.</summary>
    public void SetCustomKey(string key, string value)
    {
        // Values that the report has gathered itself, such as "logs" or "device_id", win over a
        // caller's value of the same name.
        var custom = (JSONClass)_json["data"]["custom"];
        if (!custom.ContainsKey(key)) custom[key] = value;
    }

    public override string ToString() => _json.ToString();

    /// <summary>The report as indented JSON.</summary>
    public string ToString(string prefix) => _json.ToString(prefix);

    /// <summary>The report without the access token, for files that players pass on.</summary>
    public string ToPublicString()
    {
        var json = new JSONClass();
        // The key stays with an empty value, while _json keeps the token for sending.
        foreach (var (key, value) in _json) json[key] = key == "access_token" ? "" : value;
        return json.ToString();
    }

    /// <summary>A shorter version, for when the collector rejects the report as too long.</summary>
    public string ToShortString()
    {
        // Parsing the text gives a separate copy, so the full report is still there to be kept in
        // a file if the short one is refused too.
        var json = JSON.Parse(ToString())!;
        var data = json["data"];
        var trace = data["body"]["trace"];
        trace["exception"]["class"] = Shorten(trace["exception"]["class"], SHORT_STRING_MAX_MESSAGE_LENGTH);
        Shorten((JSONArray)trace["frames"], "filename");
        foreach (var log in data["custom"]["logs"].Childs)
        {
            log["message"] = Shorten(log["message"], SHORT_STRING_MAX_MESSAGE_LENGTH);
            // Only errors and exceptions with a stack have this array. Each log line gets a length
            // budget of its own.
            if (log["stacktrace"] is JSONArray lines) Shorten(lines, null);
        }
        return json.ToString();
    }

    /// <summary>
    /// Gives {"trace": {"frames": [{"filename": line}], "exception": {"class": text}}}, with a
    /// whole stack line in each "filename".
    /// </summary>
    static JSONClass Body(CrashReporter.Message message)
    {
        var frames = new JSONArray();
        // A message without a stack, such as that of a detected hang, still gets one frame, so
        // "frames" is never empty.
        foreach (var line in message.stacktrace ?? ["no stack trace"]) frames.Add(Object("filename", line));
        var trace = Object("frames", frames);
        trace["exception"] = Object("class", message.message);
        return Object("trace", trace);
    }

    static JSONClass Custom(IEnumerable<CrashReporter.Message> messages)
    {
        var custom = new JSONClass();
        // The logs come first, so a later failure, for instance while reading the disk, leaves
        // them in the report and only adds its own text. An exception that escaped from here would
        // stop the report.
        try
        {
            var logs = new JSONArray();
            foreach (var message in messages) logs.Add(message.CreateLogJson());
            custom["logs"] = logs;
            custom["device_id"] = DeviceIDHelper.Get();
            var folder = PersistentDataPathProvider.persistentDataPath;
            custom["persistentDataPath"] = folder;
            var machine = Game.Current.Devices.Machine;
            var (free, total) = (machine.FreeDiskBytes, machine.DiskBytes);
            custom["freeSpace"] = Number(free);
            custom["usedSpace"] = Number(total - free);
            custom["totalSpace"] = Number(total);
            custom["appFiles"] = Files(folder);
        }
        catch (Exception e)
        {
            custom["addException"] = e.ToString();
        }
        return custom;
    }

    static JSONArray Files(string folder)
    {
        var files = new JSONArray();
        // Lists only files directly in the folder. If the folder is missing this throws, and
        // Custom then leaves out "appFiles".
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles())
        {
            var described = Object("name", file.Name);
            described["size"] = Number(file.Length);
            described["createdAt"] = file.CreationTimeUtc.ToString(CultureInfo.CurrentCulture);
            files.Add(described);
        }
        return files;
    }

    static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);

    static JSONClass Object(string key, JSONNode value) => new() { [key] = value };

    /// <summary>Keeps the first lines, up to a total length.</summary>
    static void Shorten(JSONArray lines, string? key)
    {
        // All lines share this budget. With lines of 600, 600 and 50 characters, the first stays,
        // the second is cut to the remaining 400 and the third is removed.
        var left = SHORT_STRING_MAX_STACK_TRACE_LENGTH;
        var kept = 0;
        for (; kept < lines.Count && left > 0; kept++)
        {
            var line = Shorten(key is null ? lines[kept] : lines[kept][key], left);
            if (key is null) lines[kept] = line;
            else lines[kept][key] = line;
            left -= line.Length;
        }
        while (lines.Count > kept) lines.Remove(lines.Count - 1);
    }

    /// <summary>
    /// Cut text is exactly as long as allowed, dots included: "abcdefgh" with 5 becomes "ab...".
    /// Below 3 there is no room for the dots, so 2 gives "ab".
    /// </summary>
    static string Shorten(string? text, int length) =>
        text is null ? "" : text.Length < length ? text : length < Cut.Length ? text[..length] : text[..(length - Cut.Length)] + Cut;
}
