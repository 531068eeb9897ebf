using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>They come back with the day of the tables.</summary>
public sealed class InfiniteAttempts(InfiniteManager manager) : DailyAttempts(manager, TicketShopKind.Infinite, AdPlacement)
{
    public const string AdPlacement = "infinite_mode_attempt", TicketKey = ModeTickets.Infinite;

    public override TimeSpan TimeToNextFree => InfiniteClock.TimeToDayReset(InfiniteClock.UtcNow);
}
