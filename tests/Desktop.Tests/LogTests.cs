using Spindrift.Desktop;

namespace Spindrift.Tests;

public sealed class LogTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public void The_file_keeps_the_latest_megabytes_and_says_in_each_which_game_it_was()
    {
        const int Megabyte = 1 << 20, Lines = 35;
        var file = new LogFile(_folder.FullName, "Game 1.0");
        for (var i = 0; i < Lines; i++) file.Write(LogLevel.Warning, $"#{i} {new string('.', Megabyte / 10)}");
        Assert.Contains($"[Warning] #{Lines - 1} ", File.ReadLines(file.Path).Last());
        Assert.Equal(2, _folder.GetFiles().Length);
        Assert.All(_folder.GetFiles(), static file =>
        {
            Assert.Contains("[Log] Game 1.0 on ", File.ReadLines(file.FullName).First());
            Assert.InRange(file.Length, Megabyte / 10, Megabyte * 1.2);
        });
    }

    [Fact]
    public void Neither_a_terminal_that_is_held_nor_a_file_that_cannot_be_written_stops_who_logs()
    {
        using var held = new ManualResetEventSlim();
        var terminal = Console.Out;
        Console.SetOut(new HeldTerminal(held));
        try
        {
            using var log = new ConsoleLog();
            log.KeepIn(new LogFile(Path.Combine(_folder.FullName, "nowhere"), ""));
            log.Write(new LogLine(LogLevel.Log, "lost", null, null));
            var file = new LogFile(_folder.FullName, "");
            log.KeepIn(file);
            log.Write(new LogLine(LogLevel.Exception, "kept", null, "at Home"));
            Assert.True(SpinWait.SpinUntil(
                () => File.Exists(file.Path) && File.ReadAllText(file.Path).EndsWith("kept\nat Home\n", StringComparison.Ordinal), 60_000));
            held.Set();
        }
        finally
        {
            Console.SetOut(terminal);
        }
    }

    sealed class HeldTerminal(ManualResetEventSlim released) : StringWriter
    {
        public override void WriteLine(string? value) => released.Wait();
    }
}
