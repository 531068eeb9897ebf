/*
 * Holds one log line and turns it into an entry of the report's "logs". Values are fixed on
 * construction, in the thread that logged, so a message can wait in the queue and be read later by
 * another thread. CrashReporterMessage calls CreateLogJson, which JsonMessage overrides to store a
 * document instead of text and stack.
 */
using System.Globalization;
using Spindrift.Engine;

namespace Spindrift.Core;

public partial class CrashReporter
{
    /// <summary>A line of the log that is sent with the next report.</summary>
    public class Message(string? message, string? stackTrace, LogLevel level)
    {
        public string message { get; } = message ?? "";

        /// <summary>The lines of the stack, for errors only; null without any.</summary>
        public IReadOnlyList<string>? stacktrace { get; } = level is LogLevel.Error or LogLevel.Exception ? Lines(stackTrace) : null;

        public DateTime time { get; } = DateTimeProvider.UtcNow;

        public LogLevel level { get; } = level;

        public virtual JSONClass CreateLogJson()
        {
            var json = new JSONClass();
            // An empty message still takes a place in "logs", as an object without keys.
            if (message == "") return json;
            json["message"] = message;
            if (stacktrace != null)
            {
                var lines = new JSONArray();
                foreach (var line in stacktrace) lines.Add(line);
                json["stacktrace"] = lines;
            }
            AddTimeAndLevel(json);
            return json;
        }

        /// <summary>
        /// Text with nothing but line breaks also gives null, so callers need no test for an empty
        /// list.
        /// </summary>
        static string[]? Lines(string? text) =>
            text?.Split('\n', StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } lines ? lines : null;

        protected void AddTimeAndLevel(JSONClass json)
        {
            json["time"] = time.ToString("T", CultureInfo.CurrentCulture);
            json["level"] = level.ToString();
        }
    }

    /// <summary>A message with a JSON document instead of a stack.</summary>
    public sealed class JsonMessage(string message, JSONNode json, LogLevel level) : Message(message, null, level)
    {
        public override JSONClass CreateLogJson()
        {
            var log = new JSONClass();
            if (message == "") return log;
            // The message text is left out here and appears only in the report's body, if this
            // message caused it.
            log["data"] = json;
            AddTimeAndLevel(log);
            return log;
        }
    }
}
