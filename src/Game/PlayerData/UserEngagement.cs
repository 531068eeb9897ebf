/*
 * Keeps the launch count and first launch date in the stored progress; Initialize adds one launch
 * per call, so call it once per start.
 */
using System.Globalization;

namespace Spindrift.PlayerData;

/// <summary>Counts launches, and the calendar days since the first one in UTC.</summary>
public sealed class UserEngagement(ObsidiaGlobalVariables stored) : IUserEngagementInfo
{
    const string Format = "yyyy-MM-dd";

    static DateOnly Today => DateOnly.FromDateTime(DateTimeProvider.UtcNow);

    public void Initialize()
    {
        stored.Game.launches++;
        if (Retention() < 0) stored.Game.firstLaunch = Today.ToString(Format, CultureInfo.InvariantCulture);
        stored.StoreGame(save: true);
    }

    /// <summary>
    /// Returns -1 for an empty or unreadable date, upon which Initialize writes today's. With a
    /// clock two days behind the stored date, -2 becomes 0 and the date stays.
    /// </summary>
    public int Retention() =>
        DateOnly.TryParseExact(stored.Game.firstLaunch, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var first)
            ? Math.Max(0, Today.DayNumber - first.DayNumber)
            : -1;
}
