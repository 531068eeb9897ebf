/*
 * Remembers the last test name of each ad unit, so that a name repeated by one loaded ad after
 * another is sent once. AppLovinSource calls it when a loaded ad carries a test name.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports to the analytics which group of the network's own A/B tests each ad unit belongs to.</summary>
sealed class AppLovinAbTestHandler
{
    const string Service = "AL", ControlGroup = "control";

    readonly Dictionary<string, string> _tests = [];

    internal void SetAbTestInfoIfNeeded(string unit, string test)
    {
        // The control group is not stored either: a unit that goes from A to control and back to A
        // sends A only once.
        if (test.Equals(ControlGroup, StringComparison.OrdinalIgnoreCase)) return;
        if (_tests.TryGetValue(unit, out var before))
        {
            if (before == test) return;
            Orbisk.Logger.LogWarning("[AppLovin][AppLovinAbTestHandler] Trying to set a different value for AdUnitId: "
                + $"{unit}. OldValue: {before}. New Value: {test}");
        }
        _tests[unit] = test;
        Orbisk.ServiceLocator.Resolve<IAbTestsAnalyticsService>()
            ?.SetAbProperties(Service, new Dictionary<string, string> { [$"{unit}_TestName"] = test });
    }
}
