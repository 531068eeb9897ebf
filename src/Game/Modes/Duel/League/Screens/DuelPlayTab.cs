using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>The duel's play tab. No duel is free, and the score shown is the current rating.</summary>
public sealed class DuelPlayTab(DuelTable table) : DailyPlayTab(table, DailyLook.Duel, TicketShopKind.Duel, Rings(), "duel_rating_label")
{
    readonly IDuelLauncher? _launcher = Resolver.Find<IDuelLauncher>();

    protected override string Best => DuelTableFormat.Rating(DuelRating.Current);

    protected override InfiniteAttemptState State =>
        _launcher is null || !Mode.IsUnlocked ? InfiniteAttemptState.Locked
        : _launcher.CanAfford ? InfiniteAttemptState.Ticket
        : InfiniteAttemptState.NoTickets;

    protected override int Price => DuelEconomy.EntryTickets;

    protected override bool CanWatchAdForTicket => DuelAdTicket.CanWatch;

    protected override string OwnedKey => "duel_tickets_owned";

    protected override bool TryPlay()
    {
        var canAfford = _launcher!.CanAfford;
        _launcher.BeginSearch();
        return canAfford;
    }

    /// <summary>A picture of rings in the alternating colours of the two sides.</summary>
    static RingsPicture Rings() => new([.. Enumerable.Range(0, 7).Select(static i => new RingModel
    {
        gapSize = 42, rotation = new(0, 0, 137 * i), rotateSpeed = i % 2 == 0 ? 90 : -70,
        lineColor = i % 2 == 0 ? new Gradient(Palette.MintLo, Palette.MintHi) : new Gradient(Palette.CoralLo, Palette.CoralHi),
    })]) { HasBall = false, Inner = 0.63f, LineWidth = 7, Speed = 0.35f };
}
