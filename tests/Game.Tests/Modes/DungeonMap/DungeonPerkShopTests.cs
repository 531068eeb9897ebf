/*
 * Checks the map's graph, the shop's prices and settings, and the rules of offering and buying, by
 * calling these classes directly instead of playing the mode. Shop builds a shop with default
 * settings, a small catalogue and a seeded random source, so that a failing seed can be repeated.
 * Run supplies the state that the shop changes: Open fills its offers, Buy takes mana and adds
 * perks, and GrantAdMana pays for an ad. Offers belong to the latest Open, so each visit has to
 * open the shop before it buys.
 */
using Spindrift.Modes;

namespace Spindrift.Tests;

/// <summary>The map and its shop, without a game around them.</summary>
public sealed class DungeonPerkShopTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each one gets its own game and
    /// Dispose ends it.
    /// </summary>
    readonly TestGame _game = TestGame.Start();

    static DungeonMapShopConfig Defaults => DungeonMapConfig.FromParameters(null).Shop;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void All_sixty_four_routes_lead_to_the_boss()
    {
        var routes = Routes(["start"]).ToList();
        Assert.All(routes, static route => Assert.Equal("boss", route[^1]));
        // Lengths count the nodes, with the start and the boss included.
        Assert.Equal((64, 7, 14), (routes.Count, routes.Min(static route => route.Length), routes.Max(static route => route.Length)));

        // Walks the graph depth first: each open node continues a copy of the path, so branches
        // don't disturb one another. A path is returned once nothing is available after its last
        // node.
        static IEnumerable<string[]> Routes(string[] walked) => DungeonMapGraph.Regular.Available(walked[^1], walked) is { Count: > 0 } next
            ? next.SelectMany(node => Routes([.. walked, node.Id]))
            : [walked];
    }

    [Fact]
    public void Prices_rise_with_row_rank_and_rarity_and_halves_go_up()
    {
        var shop = Defaults;
        // A name in lower case and one that the catalogue below doesn't have must get a price as
        // well.
        Assert.Equal([42, 16, 29], ((string[])["saw", "Power", "Unlisted"]).Select(card => shop.NewPrice(card, row: 1)));
        Assert.Equal((21, 27), (shop.UpgradePrice("Burn", 1, 3, 1), shop.UpgradePrice("Burn", 2, 3, 1)));
        Assert.Equal((7, 10, 11, 6), (shop.RefreshPrice(0, 1), shop.RefreshPrice(1, 1), shop.AdMana(42, 1), shop.AdMana(0, 0)));
    }

    [Fact]
    public void Parameters_out_of_range_are_brought_into_it()
    {
        var config = DungeonMapConfig.FromParameters(new GameParametersCollection(StrictJson.ReadObject("""
            {"dungeon_map": {"stagnationSeconds": -1, "rings": {"boss": 0, "1A": 12},
              "shop": {"minWeaponSlots": 4, "maxWeaponSlots": 2, "upgradeChance": 1.5, "rarityPrice": [2], "rarityWeights": []}}}
            """)));
        // The negative time is raised to 0 and the boss's ring count to 1, while the 12 is in
        // range and stays.
        Assert.Equal((false, 0, 1, 12), (config.Enabled, config.StagnationSeconds, config.Rings["boss"], config.Rings["1A"]));
        var shop = config.Shop;
        // The maximum of 2 slots gives way to the minimum of 4, and a chance of 1.5 becomes 1. The
        // only price multiplier serves rank 4 too, and the empty list of weights is replaced by
        // five.
        Assert.Equal((4, 1, 2, 5), (shop.MaxWeaponSlots, shop.UpgradeChance, shop.RarityPriceMultiplier(4), shop.RarityWeights.Count));
    }

    [Fact]
    public void Whatever_is_offered_can_be_bought_once_and_no_run_outgrows_its_slots_or_ranks()
    {
        for (var seed = 0; seed < 50; seed++)
        {
            var (shop, run) = (Shop(seed), Run());
            for (var visit = 0; visit < 25; visit++)
            {
                shop.Open(run, row: 1, tutorialPerks: null);
                var offers = run.shop.offers;
                Assert.Distinct(offers.Select(static offer => offer.cardId));
                // On the first visit the run has no perks yet, so there is nothing to upgrade.
                Assert.DoesNotContain(offers, offer => offer.cardName == "Learning" || (visit == 0 && offer.upgrade));
                foreach (var (index, offer) in offers.Index())
                {
                    Assert.Distinct(offer.upgradeIndices);
                    // One mana short must be refused. With twice the price the purchase leaves
                    // exactly one price over, so the second refusal is due to the offer being sold
                    // and not to a lack of mana.
                    run.mana = offer.price - 1;
                    Assert.Null(shop.Buy(run, index));
                    run.mana = 2 * offer.price;
                    Assert.NotNull(shop.Buy(run, index));
                    Assert.Equal((null, offer.price), (shop.Buy(run, index), run.mana));
                }
            }
            // The four slots that Run gives are full and each perk is at rank 5, after which the
            // shop has neither offers nor ad mana left.
            Assert.Equal([5, 5, 5, 5], run.perks.Select(static perk => perk.rank));
            Assert.Equal((0, 0), (run.shop.offers.Count, run.shop.adMana));
        }
    }

    [Fact]
    public void The_guided_run_is_offered_its_three_cards_and_then_an_upgrade_of_the_first()
    {
        var (shop, run) = (Shop(seed: 1), Run());
        string[] named = ["Saw", "Burn", "Power"];
        shop.Open(run, row: 0, named);
        Assert.Equal(named, run.shop.offers.Select(static offer => offer.cardName));
        // Has to cover the first card's price, because without that purchase the second shop would
        // have no perk to upgrade.
        run.mana = 32;
        shop.Buy(run, 0);
        shop.Open(run, row: 1, named);
        Assert.Equal([true, false, false], run.shop.offers.Select(static offer => offer.upgrade));
        Assert.Equal(("Saw", false), (run.shop.offers[0].cardName, shop.CanWatchAd(run)));
    }

    [Fact]
    public void An_ad_pays_once_a_shop_and_twice_a_run()
    {
        var (shop, run) = (Shop(seed: 1), Run());
        // The first two shops pay for one ad each and refuse a second, and the third pays nothing
        // at all.
        foreach (var pays in (bool[])[true, true, false])
        {
            shop.Open(run, row: 1, tutorialPerks: null);
            Assert.Equal((pays, 0), (shop.GrantAdMana(run) > 0, shop.GrantAdMana(run)));
        }
    }

    static DungeonPerkShop Shop(int seed) => new(Defaults, new Catalog(), new SeededRandom(seed));

    static DungeonMapRunState Run() => new() { ballSlots = 1, trailSlots = 1, boostSlots = 2 };

    sealed class Catalog : IDungeonPerkCatalog
    {
        static readonly string[] s_names = ["Power", "Income", "Learning", "Saw", "Bomb", "Ray", "Burn", "Frost"];

        public int Count => s_names.Length;

        public string Name(int cardId) => s_names[cardId];

        /// <summary>
        /// Whole division puts ids 0 to 2 in the first slot kind, 3 to 5 in the second, and 6 and 7
        /// in the third.
        /// </summary>
        public UpgradeOfferCardSlot Slot(int cardId) => (UpgradeOfferCardSlot)(cardId / 3);

        public int[] Improvable(DungeonMapPerk perk, bool isBase) =>
            [.. Enumerable.Range(0, (isBase ? perk.upgradeBase : perk.upgradeSpec).Length)];

        /// <summary>
        /// Odd ids get one special value to improve and even ids none: Saw, with id 3, has one, and
        /// Burn, with id 6, has an empty array. The shop thus meets both cases.
        /// </summary>
        public DungeonMapPerk CreatePerk(int cardId, int cardLevel) =>
            new() { cardId = cardId, cardName = Name(cardId), upgradeBase = new float[3], upgradeSpec = new float[cardId % 2] };
    }
}
