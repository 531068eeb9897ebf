using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>The attempts of the Infinite mode, which reset with the day of its tables.</summary>
public sealed class InfiniteAttempts(InfiniteManager manager) : DailyAttempts(manager, TicketShopKind.Infinite, AdPlacement)
{
    public const string AdPlacement = "infinite_mode_attempt", TicketKey = ModeTickets.Infinite;

    public override TimeSpan TimeToNextFree => InfiniteClock.TimeToDayReset(InfiniteClock.UtcNow);
}
