using System.Diagnostics;
using Spindrift.Core;

namespace Spindrift.Tests;

/// <summary>A process that writes files again and again, each on a thread of its own, until it is killed.</summary>
static class WritingProcess
{
    const int Texts = 26 * 7;

    /// <summary>Ends by itself after so many milliseconds, in case nobody is left to kill it.</summary>
    const int Longest = 20_000;

    static readonly HashSet<string> s_whole = [.. Enumerable.Range(0, Texts).Select(Text)];

    static void Main(string[] paths)
    {
        foreach (var path in paths) new Thread(() => Write(path)).Start();
        Console.WriteLine("writing");
    }

    internal static Process Start(IEnumerable<string> paths)
    {
        string[] command = [typeof(WritingProcess).Assembly.Location, .. paths];
        var start = new ProcessStartInfo("dotnet", command) { RedirectStandardOutput = true };
        start.Environment["DOTNET_EnableDiagnostics"] = "0";        // a killed process would leave its debugger's pipes behind
        return Process.Start(start)!;
    }

    internal static bool IsWhole(string text) => s_whole.Contains(text);

    static void Write(string path)
    {
        var files = new FileUtils();
        var begun = Environment.TickCount64;
        for (var i = 0; Environment.TickCount64 - begun < Longest; i++) files.WriteAllText(path, Text(i % Texts));
    }

    static string Text(int i) => new((char)('a' + i % 26), 1 + i % 7 * 5000);
}
