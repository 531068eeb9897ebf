using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>The attempts of Time Attack, which reset at the player's local midnight.</summary>
public sealed class TimeAttackAttempts(TimeAttackManager manager) : DailyAttempts(manager, TicketShopKind.TimeAttack, AdPlacement)
{
    public const string AdPlacement = "time_attack_attempt", TicketKey = ModeTickets.TimeAttack;

    public override TimeSpan TimeToNextFree => TimeAttackClock.TimeToLocalMidnight(TimeAttackClock.UtcNow);
}
