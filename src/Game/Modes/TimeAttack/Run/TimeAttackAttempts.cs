using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>They come back at the player's own midnight.</summary>
public sealed class TimeAttackAttempts(TimeAttackManager manager) : DailyAttempts(manager, TicketShopKind.TimeAttack, AdPlacement)
{
    public const string AdPlacement = "time_attack_attempt", TicketKey = ModeTickets.TimeAttack;

    public override TimeSpan TimeToNextFree => TimeAttackClock.TimeToLocalMidnight(TimeAttackClock.UtcNow);
}
