/*
 * Passes the player's A/B groups on to each bound back end through Category.Each, so one that
 * throws does not stop the others.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports which group of each A/B test the player is in.</summary>
public interface IAbTestsAnalyticsService : IAbTestsAnalytics;

public interface IAbTestsAnalytics
{
    void SetAbProperties(string remoteServiceAbbreviation, IReadOnlyDictionary<string, string>? properties);

    /// <summary>
    /// Takes no abbreviation, so the call cannot be limited to the properties of one remote
    /// service.
    /// </summary>
    void RemoveAbProperties();
}

sealed class AbTestsAnalyticsService : Category<IAbTestsAnalytics>, IAbTestsAnalyticsService
{
    public void SetAbProperties(string remoteServiceAbbreviation, IReadOnlyDictionary<string, string>? properties) =>
        Each(backEnd => backEnd.SetAbProperties(remoteServiceAbbreviation, properties));

    public void RemoveAbProperties() => Each(static backEnd => backEnd.RemoveAbProperties());
}
