using System.Diagnostics;

namespace Spindrift.Bench;

/// <summary>
/// How long the game takes from its start until its first picture is on the screen, compared with a program that opens an empty window. Both
/// say "shown" then. The script beside the solution builds the two and says where they are.
/// </summary>
sealed class FirstFrame(string[] programs) : Figure("start.first_frame", "ratio")
{
    protected override double Round()
    {
        if (programs is not [var game, var empty]) throw new InvalidOperationException("start it with ./bench");
        return Shown(game, "--until", "shown", "--seed", "1", "--size", "540x960") / Shown(empty);
    }

    /// <summary>Seconds until a program says "shown". It ends by itself.</summary>
    static double Shown(string program, params string[] options)
    {
        var begun = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo(program, options) { RedirectStandardOutput = true })!;
        string? line, said = null;
        while ((line = process.StandardOutput.ReadLine())?.EndsWith("shown", StringComparison.Ordinal) == false) said = line;
        var taken = Stopwatch.GetElapsedTime(begun).TotalSeconds;
        process.WaitForExit();
        return line != null && process.ExitCode == 0 ? taken
            : throw new InvalidOperationException($"{program} ended with status {process.ExitCode}, saying \"{said}\"");
    }

    /// <param name="data">Where it keeps the player's folder, if not in the usual place.</param>
    internal static void Run(string program, string? data, params string[] options)
    {
        var start = new ProcessStartInfo(program, options) { RedirectStandardOutput = true, RedirectStandardError = true };
        if (data != null) start.Environment["XDG_DATA_HOME"] = data;
        using var process = Process.Start(start)!;
        var complaint = process.StandardError.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{program} ended with status {process.ExitCode}: {complaint}");
    }
}
