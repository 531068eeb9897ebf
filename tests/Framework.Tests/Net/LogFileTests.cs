namespace Spindrift.Tests;

public sealed class LogFileTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();

    [Fact]
    public void Every_message_is_written_once_and_in_order_up_to_the_end_of_the_game()
    {
        Launch(game =>
        {
            DebugConsole.Init(enableLogs: false, enableLogWarnings: true, enableLogErrors: true);
            DebugConsole.Log("unprinted");
            DebugConsole.Log("printed", LogLevel.Warning);
            game.Game.MainThread.Work(() => Enumerable.Range(0, 2000).Count(static i => { Log.Info($"#{i}"); return true; }), _ => { });
        });
        var bytes = File.ReadAllBytes(PathOf("log.txt"));
        Assert.Equal([0xEF, 0xBB, 0xBF], bytes[..3]);
        var lines = File.ReadAllLines(PathOf("log.txt"));
        Assert.Matches(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3} \[Log\] ::Logging is started in ", lines[0]);
        Assert.Equal(
            ["[Log] unprinted ", "[Warning] ::printed ", .. Enumerable.Range(0, 2000).Select(static i => $"[Log] #{i} ")],
            lines.Skip(1).Where(static line => line is [>= '0' and <= '9', ..]).Select(static line => line[24..]));
        Assert.Equal("Logging complete.", lines[^1]);
    }

    [Fact]
    public void The_last_nine_launches_keep_their_logs()
    {
        foreach (var stray in new[] { "log0.txt", "log2147483647.txt", "logold.txt" }) File.WriteAllText(PathOf(stray), "");
        for (var launch = 1; launch <= 12; launch++) Launch(_ => Log.Info($"launch {launch}."));
        Assert.Equal(10, _folder.GetFiles("log*").Length);
        Assert.Contains("launch 11.", File.ReadAllText(PathOf("log1.txt")));
        Assert.Contains("launch 3.", File.ReadAllText(PathOf("log9.txt")));
    }

    [Theory]
    [InlineData(DebugModel.Settings.debug, true)]
    [InlineData(DebugModel.Settings.debugWithoutLogs, false)]
    [InlineData(DebugModel.Settings.playtest, false)]
    public void Only_the_mode_that_asks_for_it_has_a_file(DebugModel.Settings mode, bool isWritten)
    {
        Launch(_ => { }, mode);
        Assert.Equal(isWritten, File.Exists(PathOf("log.txt")));
    }

    [Fact]
    public void A_file_that_cannot_be_opened_stops_nothing()
    {
        _folder.CreateSubdirectory("log.txt");
        Launch(game => game.Expect("log.txt", times: 1));
    }

    string PathOf(string name) => Path.Combine(_folder.FullName, name);

    void Launch(Action<TestGame> play, DebugModel.Settings mode = DebugModel.Settings.debug)
    {
        using var game = TestGame.Start(new Devices { Machine = new PlainMachine { WritableFolder = _folder.FullName } });
        (CustomBuildSettings.Instance.DebugModelSettings, CustomBuildSettings.Instance.writeInDebug) = (mode, true);
        new LogFeature().Preload();
        play(game);
    }

    public void Dispose() => _folder.Delete(recursive: true);
}
