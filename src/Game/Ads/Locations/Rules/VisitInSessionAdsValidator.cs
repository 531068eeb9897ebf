/*
 * Counts the location's visit records of one session and refuses when they reach the maximum or
 * when the location has no name.
 */
namespace Spindrift.Ads;

/// <summary>Limits visits in the session in which the location was set up.</summary>
public sealed class VisitInSessionAdsValidator : BaseAdsValidator
{
    public int maxVisitCount = 1;

    /// <summary>
    /// Set once by Initialize, so visits recorded under a later session ID do not count.
    /// </summary>
    int _sessionId = -1;

    public override AdValidationResult Validate()
    {
        if (useParameters) maxVisitCount = parameters.maxVisitCountInSession;
        var visits = new AdQuery { Location = parameters.location, Session = _sessionId };
        return ValidIf(parameters.location != "" && visits.Count(AdAudience.Profile.AdvertisementVisitModel) < maxVisitCount);
    }

    protected override void Initialize() => _sessionId = AdAudience.Session;
}
