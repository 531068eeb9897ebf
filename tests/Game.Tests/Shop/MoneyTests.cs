using Spindrift.Outside;
using Spindrift.PlayerData;
using Spindrift.Shop;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

/// <summary>
/// Every kind of purchase and claim is played once, and the game is started anew from its files after every frame: the goods are
/// there exactly once when they were paid for, and not at all when they were not. A new kind is one more line of the table.
/// </summary>
public sealed class MoneyTests
{
    const string Pack = "gold_pack_1", DiskFull = "No space left";

    static readonly Dictionary<string, Deal> s_deals = new()
    {
        ["A consumable"] = ForMoney(Pack, 80, static (shop, _) => shop.Press("Paid")),
        ["A non-consumable"] = ForMoney(ShopProducts.CoinX2, 150, static (shop, _) => shop.Press("Paid")),
        ["The store refuses"] = ForMoney(Pack, 80, static (shop, _) => shop.Press("Refused")) with { EndsPaid = false },
        ["The store defers"] = ForMoney(Pack, 80, PayLater),
        ["The store defers a non-consumable"] = ForMoney(ShopProducts.CoinX3, 500, PayLater),
        ["The store delivers twice"] = ForMoney(Pack, 80, DeliverAgainAndAgain),
        ["The store delivers a non-consumable twice"] = ForMoney(ShopProducts.CoinX2, 150, DeliverAgainAndAgain),
        ["The connection breaks after the payment"] = ForMoney(Pack, 80, static (shop, _) =>
        {
            shop.Game.Expect("HandleStoreDisconnected");
            shop.Press("PaidAndLost");
            shop.Play(6);
        }),
        ["Somebody who changes purchases fails"] = ForMoney(Pack, 80, static (shop, _) =>
        {
            shop.Game.Expect(Clumsy.Fault);
            Resolver.Need<AbstractGEManager>().getUserDataManager().AddPreprocessor(new Clumsy());
            shop.Press("Paid");
        }),
        ["The disk is full before the payment"] = ForMoney(Pack, 80, static (shop, disk) =>
            WhileFull(shop, disk, () => shop.Press("Paid"))) with { EndsPaid = false },
        ["The disk is full after the payment"] = ForMoney(Pack, 80, PayAndFill),
        ["The disk is full after the payment of a non-consumable"] = ForMoney(ShopProducts.CoinX2, 150, PayAndFill),
        ["Gems for tickets"] = ForGems(static (_, _) => Buy(ShopProducts.DuelTickets[1])),
        ["Gems for tickets on a full disk"] = ForGems(static (shop, disk) => WhileFull(shop, disk, () => Buy(ShopProducts.DuelTickets[1]))),
        ["The league's prize"] = ForLeague(static (_, _) => TestLeague.Claim()),
        ["The league's prize on a full disk"] = ForLeague(static (shop, disk) => WhileFull(shop, disk, TestLeague.Claim)),
        ["The daily gift"] = ForClaim(PrivilegeOffer.DailyGift, 300 + 10),
        ["The month's daily claim with its keys"] = ForClaim(PrivilegeOffer.Monthly, 10 + 35) with
        {
            Prepare = static () => Give(PrivilegeProducts.MonthlyToken, 1),
        },
        ["A daily quest"] = ForQuests(
            static () => TestQuests.Manager.ClaimQuestReward("D2"), static () => TestQuests.Day.claimedDailyPoints > 0, 300 + 25),
        ["A daily quest that midnight pays"] = ForQuests(static () =>
        {
            TestQuests.PassDays(1);
            return TestQuests.Day.claimedDailyPoints == 0;
        }, static () => TestQuests.Day.dayId != "2026-03-02", 300 + 25),
        ["A chest of the daily points"] = ForQuests(
            static () => TestQuests.Manager.ClaimThreshold(3), static () => TestQuests.Manager.IsThresholdClaimed(3), 500 + 7 + 10 + 40,
            points: 100),
        ["A day of the calendar"] = ForQuests(
            static () => TestQuests.Manager.ClaimLoginCalendar(), static () => !TestQuests.Manager.IsLoginCalendarAvailable, 300),
        ["The doubled pickup"] = ForQuests(
            static () => TestQuests.Manager.ClaimDailyPickup(true), static () => !TestQuests.Manager.IsDailyPickupAvailable, 2 * 150),
        ["A month"] = ForMonth(static (shop, _) => shop.Press("Paid")),
        ["A month that is delivered twice"] = ForMonth(DeliverAgainAndAgain),
        ["The disk is full after the payment of a month"] = ForMonth(PayAndFill),
        ["What a buyer notes on hearing of a purchase"] = new(
            Play: static (_, _) => CoroutineRunner.ImmortalInstance!.Run(Resolver.Need<IProductController>().Buy(
                new() { productName = ShopProducts.LeagueBooster }, static _ => Preferences.Set("boosted", 1), null)),
            IsPaid: static _ => Gems == 70, Goods: static () => Preferences.GetInt("boosted"), Amount: 1)
        {
            Prepare = static () => Give(Currency.Gems, 100),
        },
    };

    public static TheoryData<string> Deals => [.. s_deals.Keys];

    [Theory]
    [MemberData(nameof(Deals))]
    public void Killed_in_any_frame_the_player_has_once_what_they_paid_for_and_nothing_else(string name)
    {
        var (deal, files) = (s_deals[name], new MemoryStorage());
        if (deal.Prepare != null)
        {
            using var before = new TestShop(files);
            deal.Prepare();
        }
        var kills = new Kills(files);
        using (var shop = new TestShop(kills: kills))
        {
            deal.Play(shop, kills.Storage);
            shop.Play(3);
            Assert.Equal(deal.EndsPaid, deal.IsPaid(kills.Storage));
            Check(shop, kills.Storage);
        }
        kills.LookAtEach((copy, _) =>
        {
            using var shop = new TestShop(copy);
            shop.Until(() => !shop.HasOpenOrder);
            shop.Play(0.2f);
            Check(shop, copy);
        });

        void Check(TestShop shop, IStorage stored) =>
            Assert.Equal((deal.IsPaid(stored) ? deal.Amount : 0, false), (deal.Goods(), shop.HasOpenOrder));
    }

    /// <summary>The store has no file until somebody has paid.</summary>
    static Deal ForMoney(string product, long gems, Action<TestShop, WatchedStorage> atTheStore) => new(
        Play: (shop, disk) =>
        {
            Buy(product);
            atTheStore(shop, disk);
        },
        IsPaid: static files => files.Exists("house_store.json"),
        Goods: () => Gems > 0 == Owns(product) || product == Pack ? Gems : -1,
        gems);

    static Deal ForGems(Action<TestShop, WatchedStorage> play) =>
        new(play, IsPaid: static _ => Gems == 40, Goods: static () => Has("duelTicket"), Amount: 5)
        {
            Prepare = static () => Give(Currency.Gems, 100),
        };

    static Deal ForLeague(Action<TestShop, WatchedStorage> play) =>
        new(play, IsPaid: static _ => TestLeague.League.GetUnclaimedReward() is null, Goods: static () => Gems, Amount: 100)
        {
            Prepare = TestLeague.WinTheWeek,
        };

    static Deal ForClaim(PrivilegeOffer offer, long all) => new(
        Play: (_, _) => Assert.True(VipTests.Vip.Claim(offer, null)),
        IsPaid: _ => VipTests.Vip.LastClaim(offer) != "",
        Goods: static () => Gems + Has(Currency.Coins) + Has(Currency.Keys),
        all);

    /// <summary>On a day with one quest that is done.</summary>
    static Deal ForQuests(Func<bool> claim, Func<bool> isClaimed, long all, int points = 0) => new(
        Play: (_, _) => Assert.True(claim()),
        IsPaid: _ => isClaimed(),
        Goods: static () => Gems + Has(Currency.Coins) + Has(Currency.Keys) + Has("exp"),
        all)
    {
        Prepare = () =>
        {
            TestQuests.Deal("D2");
            TestQuests.Day.claimedDailyPoints = points;
            TestQuests.Complete("D2");
        },
    };

    /// <summary>Its gems, its days, and no token left over. The days are rounded, since the clock starts over with each game.</summary>
    static Deal ForMonth(Action<TestShop, WatchedStorage> atTheStore) => ForMoney(PrivilegeProducts.Monthly, 100 + 30, atTheStore) with
    {
        Goods = static () => Gems + Has(PrivilegeProducts.MonthlyToken)
            + Math.Max(0, (long)Math.Round((VipTests.Vip.MonthlyExpiresUtc - DateTimeProvider.UtcNow).TotalDays)),
    };

    static void PayLater(TestShop shop, WatchedStorage disk)
    {
        shop.Press("PaidLater");
        shop.Play(HouseStore.LaterSeconds);
        shop.Until(() => !shop.HasOpenOrder);
    }

    static void DeliverAgainAndAgain(TestShop shop, WatchedStorage disk)
    {
        shop.Press("Paid");
        for (var frame = 0; frame < 60; frame++)
        {
            shop.Store.FetchPurchases();
            shop.Store.FetchPurchases();
            shop.Step();
        }
    }

    static void PayAndFill(TestShop shop, WatchedStorage disk)
    {
        shop.Press("Paid");
        // Only the game's saves are refused: the store could confirm, and must not be asked to.
        shop.Game.Expect(DiskFull);
        disk.Before = static name =>
        {
            if (name != "house_store.json") throw new IOException(DiskFull);
        };
        shop.Play(7);
        Assert.True(shop.HasOpenOrder);
        disk.Before = null;
        shop.Play(Saving.RetrySeconds);
    }

    static void WhileFull(TestShop shop, WatchedStorage disk, Action act)
    {
        shop.Game.Allow(DiskFull);
        disk.IsFull = true;
        act();
        shop.Play(2);
        disk.IsFull = false;
        shop.Play(Saving.RetrySeconds);
    }

    sealed class Clumsy : IApplyModificationsPreprocessor
    {
        public const string Fault = "Clumsy";

        public void Apply(List<UDModification> modifications)
        {
            modifications.Clear();
            throw new InvalidOperationException(Fault);
        }
    }

    /// <param name="Play">What the player does, in a game whose store answers.</param>
    /// <param name="IsPaid">Asked in a running game, with its files: the price is gone, or the claim is used up.</param>
    /// <param name="Goods">How much of the goods the player has.</param>
    /// <param name="Amount">How much that is after one purchase.</param>
    sealed record Deal(Action<TestShop, WatchedStorage> Play, Func<IStorage, bool> IsPaid, Func<long> Goods, long Amount)
    {
        /// <summary>In a launch of its own, before the one that is killed.</summary>
        public Action? Prepare { get; init; }

        public bool EndsPaid { get; init; } = true;
    }
}
