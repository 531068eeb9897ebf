using System.Diagnostics;

namespace Spindrift.Bench;

/// <summary>What the process takes of the machine's memory while a veteran's lobby stands, compared with an empty window.</summary>
sealed class LobbyMemory(string[] programs) : Figure("memory.lobby", "ratio", rounds: 3)
{
    protected override bool WarmsUp => false;

    protected override double Round()
    {
        if (programs is not [var game, var empty]) throw new InvalidOperationException("start it with ./bench");
        return AtLast(game, "--seconds", "15", "--seed", "1", "--size", "540x960") / AtLast(empty, "2");
    }

    /// <summary>Bytes shortly before the program ends by itself.</summary>
    static double AtLast(string program, params string[] options)
    {
        var start = new ProcessStartInfo(program, options) { Environment = { ["XDG_DATA_HOME"] = VeteranSave.Folder } };
        using var process = Process.Start(start)!;
        var bytes = 0L;
        while (!process.WaitForExit(50))
        {
            process.Refresh();
            if (!process.HasExited && process.WorkingSet64 is > 0 and var now) bytes = now;
        }
        if (process.ExitCode != 0) throw new InvalidOperationException($"{program} ended with status {process.ExitCode}");
        return bytes;
    }
}
