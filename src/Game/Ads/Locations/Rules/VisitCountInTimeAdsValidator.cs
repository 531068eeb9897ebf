namespace Spindrift.Ads;

/// <summary>At most so many visits in so many seconds. A button counts one as it appears: a limit of 1 takes it away at once.</summary>
public sealed class VisitCountInTimeAdsValidator : BaseAdsValidator
{
    public int maxVisitCount = 1, visitIntervalInSeconds;

    public override AdValidationResult Validate()
    {
        if (useParameters)
            (maxVisitCount, visitIntervalInSeconds) = (parameters.maxVisitCountInInterval, parameters.visitIntervalInSeconds);
        var visits = new AdQuery { Location = parameters.location, Since = AdQuery.Ago(visitIntervalInSeconds) };
        return ValidIf(parameters.location != "" && visits.Count(AdAudience.Profile.AdvertisementVisitModel) < maxVisitCount);
    }
}
