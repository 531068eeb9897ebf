namespace Spindrift.Ads;

/// <summary>Limits visits within a number of seconds. A button counts one when it appears, so a limit of 1 removes it at once.</summary>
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
