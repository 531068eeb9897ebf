namespace Spindrift.Shop;

/// <summary>Shows for how long a resource is unlimited. Its count is in seconds; its template gets a number and the largest unit.</summary>
public sealed class PlinthUIInfiniteResourceView : PlinthUIResourceView
{
    internal const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    public string daysLocalizationKey = "days_icon", hoursLocalizationKey = "hours_icon", minutesLocalizationKey = "minutes_icon",
        secondsLocalizationKey = "seconds_icon";

    protected override string GetAmounStr(double amount)
    {
        if (!useLabelTemplate) return base.GetAmounStr(amount);
        var seconds = (long)Math.Round(amount);
        var (unit, key) = seconds switch
        {
            >= Day => (Day, daysLocalizationKey),
            >= Hour => (Hour, hoursLocalizationKey),
            >= Minute => (Minute, minutesLocalizationKey),
            _ => (1, secondsLocalizationKey),
        };
        return Templated(seconds / unit, localizeLabelTemplate ? Loc.Get(key) : "");
    }
}
