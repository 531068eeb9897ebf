namespace Spindrift.PublisherSdk;

/// <summary>The tests that the player takes part in. No key fills it: the back end finds them after each fetch.</summary>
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

/// <summary>Tells the analytics of the tests, from the end of the first fetch on.</summary>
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
        foreach (var test in data.ABTests) groups[test.Name] = test.Group;        // of two with one name the later counts
        var scope = Orbisk.Settings.RemoteConfigSettings.PreferredRemoteConfigService switch
        {
            RemoteConfigServiceType.Firebase => "FBS",
            RemoteConfigServiceType.GameAnalytics => "GMA",
            _ => "Unknown",
        };
        Orbisk.ServiceLocator.Resolve<IAbTestsAnalyticsService>()?.SetAbProperties(scope, groups);
    }
}
