using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Keeps the latest lines of the log and, after an exception, sends them with a description of the device
/// to the studio. A report that cannot be sent is kept in a file, which the player can attach to a letter.
/// </summary>
public partial class CrashReporter
{
    public const string URL_SUFFIX = "/crash-reporter/report", lastReportFileName = "last_crash_report.txt";

    const int LogQueueMaxSize = 200, TooLarge = 413;

    /// <summary>Seconds until another report may be sent, for developers and players.</summary>
    const int DEVELOPMENT_SEND_TRESHOLD = 60, RELEASE_SEND_TRESHOLD = 60;

    readonly Queue<Message> _messageQueue = new(LogQueueMaxSize);
    readonly Dictionary<string, string> _keys = [];
    readonly string _accessToken, _environment, _codeVersion, _platform, _url;
    readonly ANRReporter _anrReporter;
    int _lastReportSent;

    /// <summary>Starts to listen to the log. There is one reporter per launch.</summary>
    public CrashReporter(string accessToken, string environment, string codeVersion)
    {
        _accessToken = accessToken;
        _environment = environment;
        _codeVersion = codeVersion;
        _platform = Game.Current.Devices.Machine.OperatingSystem;
        _url = CustomBuildSettings.Instance.Servers.serverUrl + URL_SUFFIX;
        Log.Received += line => OnLogMessage(line.Text, line.Stack, line.Level);
        DebugConsole.LogMessageReceivedThreaded += OnLogMessage;
        _anrReporter = new ANRReporter(this);
    }

    public static string lastReportFullFileName => FileUtils.GetSandBoxPathToFile(lastReportFileName);

    /// <summary>The levels that are kept, one bit for each.</summary>
    protected virtual int StoreLevelMask => Bit(LogLevel.Error) | Bit(LogLevel.Warning) | Bit(LogLevel.Log) | Bit(LogLevel.Exception);

    int Pause => _environment switch
    {
        DebugModel.CRASHREPORTER_DEVELOPMENT_ENVIRONMENT => DEVELOPMENT_SEND_TRESHOLD,
        DebugModel.CRASHREPORTER_RELEASE_ENVIRONMENT => RELEASE_SEND_TRESHOLD,
        _ => 0,
    };

    public void OnLogMessage(string condition, string? stackTrace, LogLevel type) => AddMessage(new Message(condition, stackTrace, type));

    /// <summary>
    /// Adds a line. An exception also sends a report, on the main thread and without waiting for it. Any thread may call this.
    /// </summary>
    public void AddMessage(Message message)
    {
        if ((Bit(message.level) & StoreLevelMask) != 0)
        {
            lock (_messageQueue)
            {
                if (_messageQueue.Count == LogQueueMaxSize) _messageQueue.Dequeue();
                _messageQueue.Enqueue(message);
            }
        }
        if (message.level != LogLevel.Exception || CustomBuildSettings.Instance.offlineBuild) return;
        var mainThread = Game.Current.MainThread;
        if (mainThread.IsHere) ProcessMessage(message);
        else mainThread.Post(() => ProcessMessage(message));
    }

    /// <summary>Sets a value that is sent with every report. Main thread only.</summary>
    public void SetCustomKey(string key, string value) => _keys[key] = value;

    /// <summary>Freezes the game for a moment, to test whether that is detected.</summary>
    public void GenerateANR() => _anrReporter.GenerateANR();

    /// <summary>
    /// Sends a report. If it arrives and <paramref name="isRemoveLastReportFile"/> is set, the file of an earlier one is deleted.
    /// </summary>
    protected virtual void SendReport(CrashReporterMessage report, bool isRemoveLastReportFile)
    {
        var file = lastReportFullFileName;
        var collector = D.I<ICrashCollector>() ?? new CrashServer();
        Game.Current.MainThread.Work(
            () =>
            {
                var status = Post(collector, report.ToString());
                if (status == TooLarge) status = Post(collector, report.ToShortString());
                if (status is < 200 or >= 400) Keep(report, file);
                else if (isRemoveLastReportFile) FileUtils.Instance.SafeDelete(file);
                return status;
            },
            static _ => { });
    }

    void ProcessMessage(Message message)
    {
        var now = TimeUtils.GetUnixTimeStamp();
        // The absolute difference, since reports must not stop when the clock was set back.
        if (Math.Abs((long)now - _lastReportSent) < Pause) return;
        _lastReportSent = now;
        CrashReporterMessage report;
        lock (_messageQueue)
            report = new CrashReporterMessage(message, _accessToken, _environment, _codeVersion, _platform, _messageQueue);
        foreach (var (key, value) in _keys) report.SetCustomKey(key, value);
        SendReport(report, isRemoveLastReportFile: false);
    }

    int Post(ICrashCollector collector, string payload) =>
        collector.Post(_url, StringTools.EscapeAndSerialize(new Dictionary<string, string> { ["payload"] = payload }, rawData: false)!);

    static void Keep(CrashReporterMessage report, string file)
    {
        try
        {
            FileUtils.Instance.WriteAllText(file, report.ToPublicString());
        }
        catch (Exception e)
        {
            // Not logged as an exception, which would cause another report.
            DebugConsole.Log($"The crash report could not be kept: {e.Message}", LogLevel.Error);
        }
    }

    static int Bit(LogLevel level) => 1 << (int)level;
}
