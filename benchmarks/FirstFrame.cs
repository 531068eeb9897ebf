using System.Diagnostics;

namespace Spindrift.Bench;

/// <summary>
/// How long the game takes from its start to its first frame, compared with a program that opens an empty window. Both end
/// after that frame. The script beside the solution builds the two and says where they are.
/// </summary>
sealed class FirstFrame(string[] programs) : Figure("start.first_frame", "ratio")
{
    protected override double Round()
    {
        if (programs is not [var game, var empty]) throw new InvalidOperationException("start it with ./bench");
        return Time(1, _ => Run(game, null, "--seconds", "0.000001", "--seed", "1", "--size", "540x960")) / Time(1, _ => Run(empty, null));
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
