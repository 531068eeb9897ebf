namespace Spindrift.Ads;

/// <summary>Refuses ads during the first seconds after the install.</summary>
public sealed class TimeFromInstallAdsValidator : BaseAdsValidator
{
    /// <summary>Seconds left until ads are allowed. Setting the clock back to before the install does not make this longer.</summary>
    public double TimeToValid =>
        parameters.secondsFromInstall - Math.Max(0, (DateTimeProvider.Now - AdAudience.Profile.AppInstallDate).TotalSeconds);

    public override AdValidationResult Validate()
    {
        var left = TimeToValid;
        if (left > 0) AskAgainIn(left);
        return ValidIf(left <= 0);
    }
}
