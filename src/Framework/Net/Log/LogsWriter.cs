using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// Writes all log messages to "log.txt" while it exists, including those that the build does not print. Logs of earlier launches are kept
/// beside it, the latest as "log1.txt".
/// </summary>
public sealed class LogsWriter : Component
{
    /// <summary>Number of the oldest log that is kept; the next launch deletes it.</summary>
    const int LastLogIndex = 9;

    readonly TimeProvider _clock = Game.Current.Devices.WallClock;
    readonly string _folder = PersistentDataPathProvider.persistentDataPath;
    WriterThread? _writer;

    protected override void Wake()
    {
        try
        {
            CreateOrRenameLogsFile();
            _writer = new WriterThread(PathOf(0));
            _writer.Start();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e);
            return;
        }
        Log.Received += OnLine;
        DebugConsole.LogMessageReceivedThreaded += OnLogMessage;
        DebugConsole.Log("Logging is started in " + _folder);
    }

    protected override void Destroyed()
    {
        Log.Received -= OnLine;
        DebugConsole.LogMessageReceivedThreaded -= OnLogMessage;
        _writer?.Stop();
    }

    void OnLine(LogLine line) => OnLogMessage(line.Text, line.Stack, line.Level);

    void OnLogMessage(string cond, string? trace, LogLevel type) => _writer!.Append(string.Create(
        CultureInfo.InvariantCulture,
        $"{_clock.GetLocalNow():yyyy-MM-dd HH:mm:ss.fff} [{type}] {cond} {Environment.NewLine} {trace} {Environment.NewLine}"));

    string PathOf(int index) => Path.Combine(_folder, index == 0 ? "log.txt" : $"log{index}.txt");

    void CreateOrRenameLogsFile()
    {
        var kept = Enumerable.Range(0, LastLogIndex).Select(PathOf);
        foreach (var stray in Directory.GetFiles(_folder, "log*.txt").Except(kept)) WholeFile.Discard(stray);
        for (var index = LastLogIndex - 1; index >= 0; index--)
        {
            try
            {
                if (File.Exists(PathOf(index))) File.Move(PathOf(index), PathOf(index + 1));
            }
            catch (IOException e)
            {
                Log.Exception(e);
            }
        }
    }
}
