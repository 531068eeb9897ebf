namespace Spindrift.Ads;

/// <summary>Limits the number of ads within a number of seconds.</summary>
public sealed class LastUsageAdsValidator : BaseAdsValidator
{
    /// <summary>Shown until the last ad is older than the interval.</summary>
    public SceneObject? waitSecondsTimer;

    /// <summary>Whether ads of all locations count, not only those of this one.</summary>
    public bool anyLocation;

    float _timeToNewAd;

    /// <summary>Seconds until the last ad is older than the interval.</summary>
    public float TimeToNewAd
    {
        get
        {
            Validate();
            return _timeToNewAd;
        }
    }

    public override AdValidationResult Validate()
    {
        var since = AdQuery.Ago(parameters.intervalInSecond);
        var ads = new AdQuery { Location = anyLocation ? null : parameters.location, Since = since };
        var isValid = ads.Count(AdAudience.Profile.AdvertisementModels, out var last) < parameters.limitInInterval;
        _timeToNewAd = last is null ? 0 : (float)(last.ShowTime - since).TotalSeconds;
        if (last != null && (!isValid || Life.Alive(waitSecondsTimer)))
        {
            waitSecondsTimer.Live()?.ActiveSelf = true;
            AskAgainIn(_timeToNewAd);
        }
        return ValidIf(isValid);
    }

    protected override void OnTimeOut()
    {
        waitSecondsTimer.Live()?.ActiveSelf = false;
        base.OnTimeOut();
    }
}
