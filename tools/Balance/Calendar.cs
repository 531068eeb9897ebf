using Spindrift.Dormant;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.Tools;

/// <summary>
/// The days of a sensible player who comes three times a day for ten minutes of the campaign, and takes whatever is free. On top of that
/// they play the modes each evening, as often as they may, and spend their gems. They neither watch ads nor pay.
/// </summary>
public sealed class Calendar
{
    const int SecondsOfVisit = 600;

    static readonly int[] s_hours = [9, 14, 19];

    readonly MemoryStorage _files = new();
    readonly Random _seeds;
    DateTimeOffset _now = new QuietClock().Begin;

    Calendar(int seed) => _seeds = new Random(seed);

    public static List<Day> Play(int days, int seed)
    {
        var (calendar, played) = (new Calendar(seed), new List<Day>());
        while (played.Count < days) played.Add(calendar.DayAfter(played.LastOrDefault() ?? new Day { Number = 0 }));
        return played;
    }

    /// <summary>A day of the campaign alone, in a game that stays open.</summary>
    internal static void PlayCampaign(Career career)
    {
        for (var left = career.Errands!.Seconds + s_hours.Length * SecondsOfVisit; career.Errands.Seconds < left;)
            left -= (career.Play() ?? throw new TimeoutException("A run has no end")).Seconds;
    }

    Day DayAfter(Day yesterday)
    {
        var (midnight, day) = (new DateTimeOffset(_now.Date, _now.Offset).AddDays(Math.Min(1, yesterday.Number)), yesterday);
        var (income, runs, cardLevels) = (new Ledger(), new List<RunRecord>(), 0);
        foreach (var hour in s_hours)
        {
            _now = midnight.AddHours(hour);
            Launch(income, career =>
            {
                Visit(career, income, runs);
                cardLevels += career.Errands!.CardLevels;
                day = TakeStock();
            });
        }
        PlayModes(income);
        return day with
        {
            Number = yesterday.Number + 1, Runs = runs, Income = income, CardLevels = yesterday.CardLevels + cardLevels,
            Bought = cardLevels + day.WorkshopLevels - yesterday.WorkshopLevels,
        };
    }

    static void Visit(Career career, Ledger income, List<RunRecord> runs)
    {
        Claims.OnArrival(career, income);
        for (var played = 0f; played + career.Errands!.Seconds < SecondsOfVisit; played += runs[^1].Seconds)
        {
            runs.Add(career.Play() ?? throw new TimeoutException("A run has no end"));
            income.Add(Source.Runs, Currency.Coins, (long)runs[^1].Coins);
            income.Add(Source.Runs, Currency.Keys, (long)runs[^1].Keys);
            Claims.AfterRun(career, income);
        }
    }

    static Day TakeStock()
    {
        var (workshop, variables, cards) = (Resolver.Need<WorkshopProgress>(), Resolver.Need<IGlobalVariables>(), CardsManager.Instance!);
        return new Day
        {
            Number = 0, WorkshopLevels = workshop.TotalLevel, Prizes = workshop.PrizesReached, Rank = workshop.Rank,
            HasAllPrizes = workshop.NextPrize is null,
            IsCapped = workshop.IsLimited(RunUpgrades.WorkshopDamage) && workshop.IsLimited(RunUpgrades.WorkshopIncome),
            Cards = Enumerable.Range(0, cards.configCards.Length).Count(cards.CardOpened),
            Coins = variables.GetCurrency(Currency.Coins), Gems = variables.GetCurrency(Currency.Gems),
        };
    }

    /// <summary>Buys a further run in two modes, and cards for all other gems.</summary>
    static void SpendGems(Ledger ledger)
    {
        BuyTicket(Resolver.Need<InfiniteManager>(), ShopProducts.InfiniteTickets[0]);
        BuyTicket(Resolver.Need<TimeAttackManager>(), ShopProducts.TimeAttackTickets[0]);
        while (ledger.Pay(CardShop.GemsOfCard, Ledger.Cards)) CardsManager.Instance!.CalculateBoughtCards(1);
        CardsManager.Instance!.SaveCard();

        void BuyTicket(IDailyRunMode mode, string product)
        {
            if (!mode.IsUnlocked || mode.Attempts.Tickets > 0 || Products.Named(product) is not { } pack) return;
            if (!ledger.Pay(pack.GamePrice()!.Value.Amount, Ledger.Tickets)) return;
            Resolver.Need<IGlobalVariables>().For(product)
                .AddCurrency(mode.Attempts.Ticket, pack.AmountOf(mode.Attempts.Ticket), save: true);
        }
    }

    void PlayModes(Ledger income)
    {
        Launch(income, _ => SpendGems(income));
        AsOftenAsAllowed(Source.Duel, Duel);
        AsOftenAsAllowed(Source.Infinite, static career => Daily(career, Resolver.Need<InfiniteManager>()));
        AsOftenAsAllowed(Source.TimeAttack, static career => Daily(career, Resolver.Need<TimeAttackManager>()));
        AsOftenAsAllowed(Source.Dungeon, static career =>
            Resolver.Need<DungeonMapManager>().IsUnlocked && DungeonMapTrials.TryPlay(career, new Tally(), isGuided: false));

        // A launch for each run spares the way back through its results.
        void AsOftenAsAllowed(Source mode, Func<Career, bool> play)
        {
            for (var hasPlayed = true; hasPlayed;) Launch(income, career => income.Book(mode, () => hasPlayed = play(career)));
        }
    }

    static bool Daily(Career career, IDailyRunMode mode) =>
        mode is { IsUnlocked: true, Attempts.RunsLeft: > 0 } && mode.StartRun(ignoreAttemptLimit: false) && career.PlayOut();

    static bool Duel(Career career)
    {
        if (Resolver.Need<DuelBridge>() is not { IsUnlocked: true, CanAfford: true } bridge) return false;
        Resolver.Need<IGlobalVariables>().For("duel").SubtractCurrency(DuelEconomy.TicketKey, bridge.EntryTickets, save: true);
        career.Duel(Duels.Average);
        return true;
    }

    void Launch(Ledger income, Action<Career> visit)
    {
        using var career = new Career(Player.WithLobby, _seeds.Next(), _files, at: _now);
        career.Errands!.Income = income;
        career.Wait(static () => Resolver.Need<IInGameEntry>().CanEnterInGame);
        visit(career);
        _now = Game.Current.Devices.WallClock.GetUtcNow();
        Saving.Now();
    }
}
