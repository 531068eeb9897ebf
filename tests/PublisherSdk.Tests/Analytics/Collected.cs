namespace Spindrift.Tests;

/// <summary>Keeps events as lines such as <c>Firebase name {"a":1}</c>, but for what a service is merely set to.</summary>
sealed class Collected : IEventCollector
{
    readonly List<string> _lines = [];

    /// <summary>Firebase waits until the test calls <see cref="Answer"/>.</summary>
    public bool IsSlow { get; init; }

    public Action<string?>? Answer { get; private set; }

    public static IServiceInstaller[] Modules =>
    [
        new AnalyticsFilterInstaller(), new AnalyticsModuleInstaller(), new QuillmetricsInstaller(), new FirebaseInstaller(),
        new AppMetricaInstaller(), new GameAnalyticsInstaller(),
    ];

    /// <summary>What has come since the last time.</summary>
    public string[] Take()
    {
        string[] lines = [.. _lines];
        _lines.Clear();
        return lines;
    }

    /// <summary>Service and name alone, with commas between.</summary>
    public string TakeNames() => string.Join(", ", Take().Select(static line => string.Join(' ', line.Split(' ')[..2])));

    public void Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters = null)
    {
        if (name[0] != '$') _lines.Add($"{service} {name} {JsonUtility.Serialize(parameters)}");
    }

    public void Flush() { }

    public void Prepare(string service, Action<string?> done)
    {
        if (IsSlow) Answer = done;
        else done(null);
    }
}
