namespace Spindrift.Ads;

/// <summary>Not in the first seconds after the install.</summary>
public sealed class TimeFromInstallAdsValidator : BaseAdsValidator
{
    /// <summary>Seconds. A clock that was set back to before the install makes it no longer.</summary>
    public double TimeToValid =>
        parameters.secondsFromInstall - Math.Max(0, (DateTimeProvider.Now - AdAudience.Profile.AppInstallDate).TotalSeconds);

    public override AdValidationResult Validate()
    {
        var left = TimeToValid;
        if (left > 0) AskAgainIn(left);
        return ValidIf(left <= 0);
    }
}
