namespace Spindrift.PublisherSdk;

/// <summary>The A/B tests that the player takes part in. Not read from a key: the back end finds them after each fetch.</summary>
public sealed class AbTestData : AbstractRemoteData<AbTestData>
{
    public IReadOnlyList<ABTest> ABTests { get; private set; } = [];

    public int ActiveABTestsCount => ABTests.Count;

    public bool ActiveABTestsExist => ActiveABTestsCount > 0;

    public override bool IsPermanent => false;

    public override void Fill(RemoteFields remote) { }

    public void SetAbTestData(IReadOnlyList<ABTest> tests)
    {
        ABTests = tests;
        UpdateNotify();
    }
}

public sealed record ABTest(string Name, string Group);

/// <summary>Reports the player's A/B tests to the analytics, beginning when the first fetch ends.</summary>
static class AbTestControl
{
    public static void Report(IRemoteConfig remote, AbTestData data) => remote.InvokeOnFullyInitialized(() =>
    {
        OnAbTestDataUpdated(data);
        data.Updated += OnAbTestDataUpdated;
    });

    static void OnAbTestDataUpdated(AbTestData data)
    {
        if (!data.ActiveABTestsExist) return;
        Dictionary<string, string> groups = [];
        foreach (var test in data.ABTests) groups[test.Name] = test.Group;        // if two have the same name, the later one wins
        var scope = Orbisk.Settings.RemoteConfigSettings.PreferredRemoteConfigService switch
        {
            RemoteConfigServiceType.Firebase => "FBS",
            RemoteConfigServiceType.GameAnalytics => "GMA",
            _ => "Unknown",
        };
        Orbisk.ServiceLocator.Resolve<IAbTestsAnalyticsService>()?.SetAbProperties(scope, groups);
    }
}
