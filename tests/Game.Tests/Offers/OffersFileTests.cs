/*
 * Checks the packaged offers file and the code that reads it: whether version and content belong
 * together and its names resolve, whether a damaged stored copy is replaced, and how link
 * conditions and the timer's short text come out. Each test opens its own TestShop. The damage
 * test changes the MemoryStorage between two shops, so that the second one starts from the broken
 * file. The condition test hands its purchase straight to CheckConditions instead of paying in the
 * shop.
 */
using System.Security.Cryptography;
using Spindrift.Offers;
using Spindrift.Shop;
using static Spindrift.Tests.OfferPlay;

namespace Spindrift.Tests;

public sealed class OffersFileTests
{
    static string Packaged => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "offers.json"));

    [Fact]
    public void The_packaged_offers_have_their_version_and_all_that_they_name_exists()
    {
        // Players keep their copy until the version rises. Raise OffersVersion in GameDataFeature, then put both here.
        var known = (Version: 1, Hash: "E7701C91283B");
        using var shop = new TestShop();
        // Twelve hex digits are the first six bytes of the hash. It covers the raw bytes, so even
        // a changed space fails the test.
        var hash = Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(FileUtils.GetBundlePathToFile("offers.json"))))[..12];
        Assert.Equal(known, (DatabaseVersions.Instance!.OffersVersion, hash));

        foreach (var offer in Resolver.Need<AbstractGEManager>().getModelManager().All<OfferModel>())
        {
            Assert.NotEqual(offer.nameLocalizationKey, offer.LocalizedName);
            Assert.NotNull(OfferButtonsFactory.CreateLobbyFactory().LoadButton(offer.buttonName));
            Assert.True(OfferLobbyController.PricesLoaded(offer), offer.Name);
            Assert.All(offer.links, static link => Assert.True(link.nextOfferModel != null || link.nextOfferName == "PREV_OFFER_OF_THIS"));
            // Made from the offer alone, the arguments name no purchase. So each offer needs a way
            // onward for a player who has bought nothing.
            Assert.Contains(offer.links,
                link => link.nextOfferModel != null && link.CheckConditions(LinkConditionArgs.CreateArgs(new(offer))));
            foreach (var sold in offer.CurrentOfferProducts!.products)
            {
                Assert.NotNull(ProductIconFactory.LoadIcon(sold.iconBlueprintName));
                Assert.Equal(sold.productModel!.Amounts(), sold.fullPriceProductModel!.Amounts());
            }
        }
        ReachLevel(20);
        Assert.All(Specials.GetAllSpecialOffers(),
            static offer => Assert.True(offer.userData.IsAvailable && offer.AreAllPricesLoaded, offer.name));
    }

    /// <summary>
    /// The version rows fail at different stages: 3 is refused as a version, while 1 is accepted
    /// and fails only at a missing field.
    /// </summary>
    [Theory]
    [InlineData("\"ver\"", "\"other\"", "json doesnt have version")]
    [InlineData("\"data\"", "\"ver\": 3, \"data\"", "unsupported json version 3")]
    [InlineData("\"data\"", "\"ver\": 1, \"data\"", "Json field is missing popupName")]
    [InlineData("Sales.OfferBoughtLinkCondition", "Sales.OfferProduct", "Failed to parse OfferLinkCondition")]
    [InlineData("Sales.OfferProduct", "System.Object", "Failed to parse OfferProduct")]
    [InlineData("]", "", "Failed to parse json")]
    public void A_damaged_copy_is_logged_and_gives_way_to_the_packaged_file(string whole, string damaged, string logged)
    {
        var files = new MemoryStorage();
        using (new TestShop(files)) Saving.Now();
        // Replace changes every occurrence, so the row with the bracket removes all closing
        // brackets and the text no longer parses.
        files["offers.json"] = Packaged.Replace(whole, damaged, StringComparison.Ordinal);

        using var shop = new TestShop(files, prepare: (game, _) =>
        {
            game.Expect(logged);
            game.Allow("Failed to parse");
            game.Allow("failed to parse");
        });
        Assert.Equal(("lantern_sale shouldBeStarted", Packaged), (Open, files["offers.json"]));
    }

    [Theory]
    [InlineData("OfferBought", """ "isBought": false """, false)]
    [InlineData("ProductBought", """ "product": "offer_lantern_1" """, true)]
    [InlineData("ProductBought", """ "product": "offer_lantern_2" """, false)]
    [InlineData("ProductNotBought", """ "product": "offer_lantern_2" """, true)]
    [InlineData("TimesOfferBought", """ "compOp": "<", "timesBought": 1 """, true)]
    [InlineData("TimesOfferNotBought", """ "compOp": ">=", "timesNotBought": 1 """, true)]
    [InlineData("TimesOfferNotBought", """ "compOp": ">", "timesNotBought": 1 """, false)]
    public void A_condition_judges_the_first_purchase_of_the_first_showing(string kind, string data, bool holds)
    {
        using var shop = new TestShop();
        var offer = Chains.GetOffer("lantern_sale")!;
        Chains.OnOfferBecameActive(offer, Now);
        var link = OffersJsonParser.ParseOfferLink(StrictJson.Read(
            $$"""{ "next": "x", "delay": 0, "conditions": [{ "type": "Sales.{{kind}}LinkCondition", "data": { {{data}} } }] }""")!)!;
        // The purchase stands only in these arguments and is not recorded. So the offer still
        // counts as bought 0 times, which makes "< 1" hold, and as not bought once, which makes
        // ">= 1" hold and "> 1" fail.
        var bought = new BoughtOfferInfo(offer, [new(offer.CurrentOfferProducts!.products[0], Now)]);
        Assert.Equal(holds, link.CheckConditions(LinkConditionArgs.CreateArgs(bought)));
    }

    /// <summary>
    /// 86399 is 23 * 3600 + 59 * 60 + 59. Beside hours the seconds are dropped, and one second more
    /// turns the text into a whole day.
    /// </summary>
    [Theory]
    [InlineData(86400, "1d")]
    [InlineData(86399, "23h 59m")]
    [InlineData(59, "0m 59s")]
    public void The_short_form_of_the_time_left(int seconds, string text)
    {
        using var shop = new TestShop();
        var timer = new OfferTimer();
        timer.Start(seconds);
        Assert.Equal(text, timer.GetDefaultFormattedString());
    }
}
