/*
 * Drives CrashReporter with logged faults and reads what it posts to an ICrashCollector that lives
 * in memory. The constructor puts the build online and registers that collector, then each test
 * starts a reporter, logs, and calls _game.Finish to let the reports arrive before it looks at
 * them. Faults must be announced with Expect, or the game itself would fail the test. Two tests go
 * another way: one posts through the real CrashServer, the other checks the window that a
 * developer gets.
 */
using Spindrift.Core;

namespace Spindrift.Tests;

public sealed class CrashReporterTests : IDisposable
{
    const string Token = "0123456789abcdef0123456789abcdef";

    /// <summary>
    /// A field initializer runs before the constructor body, so the game exists by the time the
    /// settings and the registry are used there.
    /// </summary>
    readonly TestGame _game = TestGame.Start();
    readonly MemoryCollector _collector = new();

    public CrashReporterTests()
    {
        CustomBuildSettings.Instance.GoOnline(new ServerAddresses { serverUrl = "https://studio.test" });
        ComponentProvider.RegisterComponent(typeof(ICrashCollector), _collector);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Keeps the reports, and answers as it is told.</summary>
    sealed class MemoryCollector : ICrashCollector
    {
        public readonly List<(string Url, JSONNode Report)> Reports = [];
        public readonly Queue<int> Answers = [];

        /// <summary>
        /// The form is "payload=" followed by the escaped JSON, which is undone here so that tests
        /// can read the report as nodes. The answers are used up in order, and once none is left
        /// the answer is 200.
        /// </summary>
        public int Post(string url, byte[] form)
        {
            var text = System.Text.Encoding.UTF8.GetString(form);
            Assert.StartsWith("payload=", text);
            // Reports can be under way at the same time, so the list is locked while one is added.
            lock (Reports) Reports.Add((url, JSON.Parse(Uri.UnescapeDataString(text["payload=".Length..]))!));
            return Answers.TryDequeue(out var answer) ? answer : 200;
        }
    }

    static CrashReporter Start(string environment = "release") => new(Token, environment, "1.2");

    JSONNode Data(int report) => _collector.Reports[report].Report["data"];

    IEnumerable<string?> Logs(int report) => Data(report)["custom"]["logs"].Childs.Select(log => (string?)log["message"]);

    [Fact]
    public void An_exception_is_reported_with_what_was_logged_before_and_the_device()
    {
        _game.Expect("on purpose");
        _game.Expect("not kept");
        Start();
        // Five characters, which is the size "5" that the report must give for this file.
        File.WriteAllText(FileUtils.GetSandBoxPathToFile("a.json"), "12345");
        Log.Info("before");
        // A line of level Assert is left out of the logs of the report, where only "before" and
        // the exception itself are expected.
        Log.Write(LogLevel.Assert, "not kept");
        var now = TimeUtils.GetUnixTimeStamp();
        Log.Exception(Thrown());
        _game.Finish();

        var (url, report) = Assert.Single(_collector.Reports);
        Assert.Equal(("https://studio.test/crash-reporter/report", Token), (url, report["access_token"].Value));
        var data = Data(0);
        Assert.Equal(
            ("release", "critical", now, "1.2", "Test"),
            (data["environment"].Value, data["level"].Value, data["timestamp"].AsInt, data["code_version"].Value, data["platform"].Value));
        Assert.Equal("InvalidOperationException: on purpose", data["body"]["trace"]["exception"]["class"].Value);
        Assert.Contains(nameof(Thrown), data["body"]["trace"]["frames"][0]["filename"].Value);
        Assert.Equal(["before", "InvalidOperationException: on purpose"], Logs(0));
        var custom = data["custom"];
        Assert.Equal(DeviceIDHelper.Get(), custom["device_id"].Value);
        Assert.Equal(custom["totalSpace"].AsLong, custom["freeSpace"].AsLong + custom["usedSpace"].AsLong);
        Assert.Equal(("a.json", "5"), (custom["appFiles"][0]["name"].Value, custom["appFiles"][0]["size"].Value));
        Assert.False(custom.ContainsKey("addException"));
    }

    [Fact]
    public void Players_send_one_report_a_minute_and_the_next_one_tells_of_the_rest()
    {
        _game.Expect("after ");
        Start();
        // The pauses add up to 0, 10, 50 and 70 seconds. The first fault is sent at once, those at
        // 10 and 50 fall within the minute, and the one at 70 is sent with all four lines in its
        // logs.
        foreach (var pause in new[] { 0, 10, 40, 20 })
        {
            _game.Step(1, pause);
            Log.Write(LogLevel.Exception, $"after {pause}");
            _game.Finish();     // reports on their way at the same time may overtake each other
        }
        Assert.Equal(2, _collector.Reports.Count);
        Assert.Equal(["after 0", "after 10", "after 40", "after 20"], Logs(1));
    }

    [Fact]
    public void Only_the_latest_lines_are_kept_also_those_that_the_log_does_not_print()
    {
        _game.Expect("crash");
        // With all three kinds of printing off, lines reach the reporter only through the
        // subscription to DebugConsole.
        DebugConsole.Init(false, false, false);
        Start();
        for (var i = 0; i < 250; i++) DebugConsole.Log($"{i}");
        Log.Write(LogLevel.Exception, "crash");
        _game.Finish();
        // 250 lines and the crash make 251, of which the latest 200 are kept: the numbers 51 to
        // 249, which are 199 lines, and the crash.
        Assert.Equal([.. Enumerable.Range(51, 199).Select(i => $"{i}"), "crash"], Logs(0));
    }

    [Fact]
    public void A_worker_that_fails_does_not_wait_for_its_report()
    {
        _game.Expect("on purpose");
        Start();
        var worker = new Thread(() => Log.Exception(Thrown()));
        worker.Start();
        worker.Join();
        // The worker has already ended and nothing was posted yet; the report arrives only through
        // Finish. A reporter that posted on the failing thread would break this.
        Assert.Empty(_collector.Reports);
        _game.Finish();
        Assert.Single(_collector.Reports);
    }

    [Fact]
    public void A_report_that_is_too_long_is_shortened_and_one_that_fails_is_kept_without_its_token()
    {
        // The first answer, 413, says that the report is too large and brings a second, shortened
        // one. The 0 then tells that this one failed too, after which the report is written to a
        // file.
        _collector.Answers.Enqueue(413);
        _collector.Answers.Enqueue(0);
        string line = new('s', 600), message = new('m', 200);
        var reporter = Start();
        reporter.AddMessage(new CrashReporter.JsonMessage("with data", new JSONData(5), LogLevel.Log));
        reporter.AddMessage(new CrashReporter.Message(message, $"{line}\n{line}\n{line}", LogLevel.Exception));
        _game.Finish();

        Assert.Equal(2, _collector.Reports.Count);
        var trace = Data(1)["body"]["trace"];
        Assert.Equal(new string('m', 197) + "...", trace["exception"]["class"].Value);
        // The stack of three lines with 600 characters each is cut to 1000 in all: the first line
        // stays whole, the second keeps 400 and the third is dropped.
        Assert.Equal([600, 400], trace["frames"].Childs.Select(frame => frame["filename"].Value.Length));
        // The message is cut to 197 characters and three dots, 200 together, in the log lines as
        // well as in the trace. The line with data has an empty message, while its value is still
        // found under "data".
        Assert.Equal(["", new string('m', 197) + "..."], Logs(1));
        Assert.Equal("5", Data(1)["custom"]["logs"][0]["data"].Value);

        var kept = FileUtils.Instance.ReadAllText(CrashReporter.lastReportFullFileName);
        Assert.DoesNotContain(Token, kept);
        // The file holds the data of the first, full report, not of the shortened one.
        Assert.Equal(Data(0).ToString(), JSON.Parse(kept)!["data"].ToString());
    }

    [Fact]
    public void A_build_without_servers_reports_nothing()
    {
        _game.Expect("on purpose");
        // This takes back the GoOnline of the constructor, so the fault is logged but nothing is
        // posted.
        CustomBuildSettings.Instance.offlineBuild = true;
        Start();
        Log.Exception(Thrown());
        _game.Finish();
        Assert.Empty(_collector.Reports);
    }

    [Fact]
    public void A_server_that_cannot_be_reached_is_no_failure()
    {
        using var network = new HttpNetwork();
        using var game = TestGame.Start(new Devices { Network = network });
        // An address without a host, a port where no server is expected and a text that is no
        // address: each must give 0 as the answer instead of an exception.
        foreach (var url in new[] { "/crash-reporter/report", "http://127.0.0.1:1/x", "no address" })
            Assert.Equal(0, new CrashServer().Post(url, [1]));
    }

    [Fact]
    public void A_developer_sees_the_crash_once()
    {
        _game.Expect("on purpose");
        _ = new EditorCrashReporter();
        // Three equal faults must open a single window, which the next frames bring up.
        for (var i = 0; i < 3; i++) Log.Exception(Thrown());
        _game.Step(2);
        var window = Assert.Single(Find.All<EditorCrashReporterWindow>());
        Assert.Contains("on purpose", window.report);
        // The last button found closes the window; it is looked for again only after another
        // frame.
        Find.All<Button>()[^1].Click();
        _game.Step();
        Assert.Empty(Find.All<EditorCrashReporterWindow>());
    }

    /// <summary>
    /// The exception is really thrown and caught, because one that is only constructed has no stack
    /// trace, and the first test looks for this method's name in the top frame.
    /// </summary>
    static InvalidOperationException Thrown()
    {
        try
        {
            throw new InvalidOperationException("on purpose");
        }
        catch (InvalidOperationException e)
        {
            return e;
        }
    }
}
