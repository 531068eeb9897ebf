/*
 * Follows the economy from its file to models, and from there to what the player owns. Most tests
 * start a Household, which loads a small economy, and then look at linked models, apply
 * modifications or merge new models. Tests that hand the same storage to a second Household check
 * what a later start makes of the files left by the first. The rest try single rules: status
 * changes, reward texts, product factories and offers.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public class GameDataTests
{
    [Fact]
    public void The_economy_file_becomes_products_that_know_their_price_and_their_goods()
    {
        using var home = new Household();
        var (pouch, boat) = (home.Models.Named<ProductModel>("pouch")!, home.Models.Named<ProductModel>("boat")!);
        Assert.Equal("0.99 USD", pouch.GetProductPrice(typeof(string))!.Value);
        Assert.True(boat.GetRealPrice().Empty);
        Assert.Equal(["modification_2_a", "modification_3_b"], pouch.modifications.Select(m => m.Name));
        Assert.Equal(4, home.Models.All<ProductInGameCurrencyLinkModel>().Single().Id);
        Assert.All(home.Models.getModels().Values.SelectMany(all => all), model => Assert.Equal(GEMStatus.Actual, model.status));

        // The boat costs 40 gold and the player has none yet.
        Assert.False(home.Player.checkUDModificationsApplaying(boat.inGameCurrencyModifications));
        home.Player.applayUDModifications(pouch.ApplicableModifications);
        home.Player.applayUDModifications(pouch.ApplicableModifications);
        home.Player.applayUDModifications(boat.inGameCurrencyModifications);
        // Two pouches give 2 × 500 = 1000 gold, just the maximum, and the boat takes 40, which
        // leaves 960. The two spans of 3600 seconds add up to 7200.
        Assert.Equal((960, 7200), (home["gold"].Value, home["life"].InfiniteExpireTime));
    }

    /// <summary>
    /// The cases are no file at all, an empty one, one cut off in the middle, and a number where an
    /// object belongs.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("""{ "resources": { "gold": { "max": 1000 }""")]
    [InlineData("""{ "resources": { "gold": 7 } }""")]
    public void A_broken_economy_fails_the_start_and_costs_no_coin(string? economy)
    {
        var files = new MemoryStorage();
        using (var first = new Household(files)) first.Purse.IncreaseResourceValue("gold", 70);
        var stored = files["ud.json"];

        // The higher version makes the start turn to the broken package instead of the good copy
        // in the storage. Passing before keeps the constructor from loading, since it would assert
        // success.
        using var home = new Household(files, economy, version: 2, before: home => home.Game.Expect("gems.json"));
        Assert.False(home.Load());
        // Saving after a failed load must leave the player's file as it was. Otherwise the 70
        // coins would be overwritten by a player without resources.
        Saving.Now();
        Assert.Equal(stored, files["ud.json"]);

        // The same game can load again once the file is mended, without a restart.
        home.Ship(Household.Economy);
        Assert.True(home.Load());
        Assert.Equal(70, home["gold"].Value);
    }

    /// <summary>
    /// The first start stores a copy with version 3 and a maximum of 1000. An equal or lower
    /// version keeps that copy, while version 4 or a cut copy brings in the packaged 2000. The
    /// recorded version never sinks, so packaged version 2 still leaves 3.
    /// </summary>
    [Theory]
    [InlineData(3, false, 1000)]
    [InlineData(2, false, 1000)]
    [InlineData(4, false, 2000)]
    [InlineData(3, true, 2000)]
    public void The_copy_of_the_economy_gives_way_to_a_higher_version_or_when_it_is_damaged(int version, bool isCut, int max)
    {
        var files = new MemoryStorage();
        new Household(files, version: 3).Dispose();
        if (isCut) files["gems.json"] = files["gems.json"]![..90];
        using var home = new Household(files, Household.Economy.Replace("1000", "2000"), version);
        Assert.Equal((max, Math.Max(3, version)), (home["gold"].MaxValue, FileUtils.GetFileVersion("gems.json")));
    }

    [Fact]
    public void Without_room_for_a_copy_the_packaged_economy_is_read()
    {
        var disk = new WatchedStorage();
        new Household(disk).Dispose();
        disk.IsFull = true;
        using var home = new Household(disk, Household.Economy.Replace("1000", "2000"), version: 2);
        // The new economy is in use, but the recorded version stays 1 because no copy was written.
        // The next start can therefore still tell that its copy is old.
        Assert.Equal((2000, 1), (home["gold"].MaxValue, FileUtils.GetFileVersion("gems.json")));
    }

    [Fact]
    public void A_merge_changes_no_list_that_somebody_holds_and_drops_records_that_lead_nowhere()
    {
        using var home = new Household();
        // These lists are fetched before the merge, to show afterwards that the merge builds new
        // lists and leaves the ones already handed out alone.
        var (products, price) = (home.Models.getModels(typeof(ProductModel)), home.Models.All<ProductPriceModel>().Single());
        var goods = home.Models.Named<ProductModel>("pouch")!.modifications;
        // The ship takes id 2, which belonged to the boat, so the boat's link now leads to the
        // ship and brings its cost of 40 gold. The raft's id 9 is new.
        ProductModel ship = new(2, "ship"), raft = new(9, "raft");
        home.Models.AddOrUpdateModels(typeof(ProductModel), new[] { raft, ship }, replace: true);
        home.Models.LinkModels();

        Assert.Equal(["pouch", "boat"], products.Select(product => product.Name));
        Assert.Equal(2, goods.Count);
        // The models come back in the order of their ids, although the raft was passed first.
        Assert.Equal([ship, raft], home.Models.All<ProductModel>());
        Assert.Null(home.Models.Named<ProductModel>("boat"));
        Assert.Equal(-40, Assert.Single(ship.inGameCurrencyModifications).field_delta);
        // With the pouch gone, its price and its links to goods point to no product, so LinkModels
        // drops them.
        Assert.Equal(GEMStatus.Removed, price.status);
        Assert.Empty(home.Models.All<ProductModificationLinkModel>());

        var answers = new List<bool>();
        home.Models.OnModelsSavingComplete += answers.Add;
        home.Models.SaveModels();
        Assert.Equal([false], answers);     // the economy file is only read
    }

    /// <summary>
    /// The setter weighs the asked status against the present one. A model that was never saved
    /// stays Created when modified, as there is no stored record to change, and becomes Hidden when
    /// removed, as there is none to delete.
    /// </summary>
    [Theory]
    [InlineData(GEMStatus.Created, GEMStatus.Modified, GEMStatus.Created)]
    [InlineData(GEMStatus.Created, GEMStatus.Removed, GEMStatus.Hidden)]
    [InlineData(GEMStatus.Actual, GEMStatus.Removed, GEMStatus.Removed)]
    public void What_was_never_saved_is_neither_modified_nor_removed(GEMStatus from, GEMStatus asked, GEMStatus found)
    {
        var model = new GEModel(1, "a") { status = from };
        model.status = asked;
        Assert.Equal(found, model.status);
    }

    /// <summary>
    /// Empty pieces between commas are skipped, but a piece of blanks is an error. A value may
    /// carry the name of a field before a colon, as in infinite_until:60, and without one it goes
    /// to count.
    /// </summary>
    [Theory]
    [InlineData(",, gold = 5 ,,life=infinite_until:60", "gold count 5, life infinite_until 60")]
    [InlineData("gold==5", "gold count 5")]
    [InlineData("gold=5, ", "This is not a valid modification string:  ")]
    [InlineData("gold=5:", "Unknown prefix: 5")]
    [InlineData("gold=a:b:c", "Invalid value string: a:b:c")]
    [InlineData("silver=1", "Failed to get resource: silver")]
    public void Rewards_are_read_from_a_line_of_text(string text, string read)
    {
        using var home = new Household();
        List<UDModification> found = [];
        // Catching the exception lets one expected string stand for either the parsed list or the
        // message.
        var fault = Record.Exception(() => found = SimpleModificationsStringParser.ParseString(text));
        Assert.Equal(read, fault?.Message ?? string.Join(", ", found.Select(m => $"{m.model_name_id} {m.field_name} {m.field_delta}")));
    }

    /// <summary>
    /// Tokens are filled up to their incremental_max of 50. Owning 30, a grant of 50 becomes 20,
    /// and a loss of 50 becomes -30 and stops at zero. Owning 80, a grant of 10 becomes 0, because
    /// filling down to 50 would turn the gift into a loss.
    /// </summary>
    [Theory]
    [InlineData(30, 50, 20)]
    [InlineData(30, -50, -30)]
    [InlineData(80, 10, 0)]
    public void A_dynamic_product_fills_a_stock_and_never_works_against_its_sign(int owned, int granted, int applied)
    {
        using var home = new Household();
        home.Purse.SetResourceValue("tokens", owned);
        var product = (ProductModel)Resolver.Need<ProductModelFactory>().CreateModel(typeof(ProductModel), [7, "TODO"]);
        product.modifications = [Household.Add("tokens", granted)];
        // The product's own modification keeps the granted amount, so the adjustment has to be
        // made on another object.
        Assert.Equal((applied, granted), (product.ApplicableModifications[0].field_delta, product.modifications[0].field_delta));
    }

    [Fact]
    public void A_product_of_the_factory_grants_what_the_filters_let_through()
    {
        var factory = new ProductModelFactory(new() { ["daily_bonus_big"] = typeof(DailyBonusProductModificationsBehaviour) });
        ProductModel Make(string name) => (ProductModel)factory.CreateModel(typeof(ProductModel), [1, name]);
        // The name "bonus" finds the behaviour registered under the longer "daily_bonus_big", so a
        // match does not need equal names.
        Assert.IsType<DailyBonusProductModificationsBehaviour>(Make("bonus").modificationsBehaviour);

        var product = Make("chest");
        product.modifications = [Household.Add("gold", 1), Household.Add("gems", 1)];
        Assert.Equal(2, product.ApplicableModifications.Count);
        // The filter arrives after the product was made and its goods were read, and still takes
        // effect. The applicable list is therefore worked out on each reading.
        factory.AddModificationFilter(new NoGold());
        Assert.Equal("gems", Assert.Single(product.ApplicableModifications).model_name_id);
    }

    [Fact]
    public void Offers_that_come_later_are_linked_and_find_what_the_file_remembers_of_them()
    {
        var files = new MemoryStorage { ["ud.json"] = """{ "offers": { "spring": { "offered": 2, "next_start_time": 1000 } } }""" };
        using var home = new Household(files);
        var sold = new OfferProduct { productName = "pouch" };
        var offer = new OfferModel(-1, "spring")
        {
            duration = 3600, links = [new() { nextOfferName = "spring" }],
            offerProducts = [new DefaultOfferProductOverride { products = [sold] }],
        };
        home.Entities.AddOrUpdateModels(new() { [typeof(OfferModel)] = new[] { offer } });
        Assert.Equal(("pouch", offer), (sold.productModel?.Name, offer.links[0].nextOfferModel));

        var data = (OfferUserData)offer.userData!;
        Assert.True(data.IsSoonToBeStarted(999) && data.IsShouldBeStarted(1000));
        home.Player.applayUDModifications(data.CreateOnBecameActiveModifications(1000));
        // Started at 1000 with a duration of 3600, the offer is active through 4599 and timed out
        // at 4600.
        Assert.True(data.IsActive(4599) && data.IsTimedOut(4600));
        home.Player.applayUDModifications(data.CreateBoughtModifications(2000));
        // The file remembers two earlier offers. The third was bought, so the count of those not
        // bought stays at 2.
        Assert.Equal((OfferUserData.OfferState.inactive, 2), (data.GetOfferState(2000), data.TimesNotBought));
    }

    [Fact]
    public void A_game_that_keeps_nothing_of_its_player_has_resources_that_stay_empty()
    {
        var files = new MemoryStorage { ["gems.txt"] = """{ "resources": [{ "id": 1, "name": "gold", "max": 9 }] }""" };
        using var game = TestGame.Start(new Devices { Storage = files });
        Resources.Register(DatabaseVersions.ResourcePath, new DatabaseVersions());
        // The economy was put straight into the storage, so its version has to be recorded by
        // hand.
        FileUtils.SetFileVersion("gems.txt", 1, save: false);
        Services.Add<IGEModulesFactory>(new SimpleGEModulesFactory());
        var entities = Services.Add(new TemplateGEManager());
        entities.init();
        var purse = new BaseResourcesController(entities);
        entities.Load();
        game.Finish();
        // The purse answers true even though no player data exists to hold the 5 coins.
        Assert.True(entities.getLevelManager().IsLoaded && purse.IncreaseResourceValue("gold", 5));
        Assert.All(purse.Resources, resource => Assert.False(resource.IsAvailable));
        // Assert.All also passes on an empty list, so this makes sure that there was a resource to
        // check.
        Assert.Single(purse.Resources);
    }

    sealed class NoGold : IModificationFilter
    {
        public bool IsApplicable(UDModification modification) => modification.model_name_id != "gold";
    }
}
