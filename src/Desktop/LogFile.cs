using System.Globalization;
using System.Runtime.InteropServices;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// The log file that a player can send. It holds up to a megabyte, as does its predecessor, which is kept. The file is open only while a
/// line is written, so it can be read, moved or deleted at any time. Thread-safe.
/// </summary>
/// <param name="game">The game's name and version, written above the lines of every launch and in every new file.</param>
public sealed class LogFile(string folder, string game)
{
    const int MostBytes = 1 << 20;

    readonly Lock _turn = new();
    readonly string _predecessor = System.IO.Path.Combine(folder, "log1.txt");
    bool _hasHeadline;

    public string Path { get; } = System.IO.Path.Combine(folder, "log.txt");

    public void Begin() => Append("");

    public void Write(in LogLine line) => Write(line.Level, line.Stack is { Length: > 0 } stack ? $"{line.Text}\n{stack}" : line.Text);

    public void Write(LogLevel level, string text) => Append(Format(level, text));

    static string Format(LogLevel level, string text) =>
        string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} [{level}] {text}\n");

    void Append(string text)
    {
        try
        {
            lock (_turn)
            {
                var file = new FileInfo(Path);
                if (file.Exists && file.Length > MostBytes)
                {
                    file.MoveTo(_predecessor, overwrite: true);
                    _hasHeadline = false;
                }
                if (!_hasHeadline) text = Headline() + text;
                File.AppendAllText(Path, text);
                _hasHeadline = true;
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // When the disk is full the line is lost, and the game goes on.
        }
    }

    string Headline() => (File.Exists(Path) ? "\n" : "")
        + Format(LogLevel.Log, $"{game} on {RuntimeInformation.OSDescription}, {RuntimeInformation.ProcessArchitecture}");
}
