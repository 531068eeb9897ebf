/*
 * Checks the economy in gems.json through the models that the game loads from it. PlayerAlone.Load
 * comes first in each test, since the model and user data managers are resolved from what it
 * starts. The tests cover the version that goes with the file's bytes, the soundness of resources,
 * modifications and prices, and the names that constants and other JSON files use.
 */
using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Spindrift.Tests;

/// <summary>What content/economy holds, as the build has joined it.</summary>
public partial class EconomyFileTests
{
    [Fact]
    public void A_changed_economy_has_a_new_version()
    {
        // Players keep their copy until the version rises. Raise GemsVersion in GameDataFeature, then put both here.
        var known = (Version: 8, Hash: "4EF98F5F27C8");
        using var game = TestGame.Start();
        PlayerAlone.Load(game);
        // Hashes the raw bytes, so even a changed space counts. The first 12 hex digits stand for
        // 6 bytes.
        var hash = Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(FileUtils.GetBundlePathToFile("gems.json"))))[..12];
        Assert.Equal(known, (DatabaseVersions.Instance!.GemsVersion, hash));
    }

    [Fact]
    public void Every_product_gives_and_takes_what_there_is_and_every_price_can_be_paid()
    {
        using var game = TestGame.Start();
        PlayerAlone.Load(game);
        var entities = Resolver.Need<AbstractGEManager>();
        var (models, player) = (entities.getModelManager(), entities.getUserDataManager());
        foreach (var resource in models.All<ResourceModel>())
        {
            Assert.True(resource.DefaultMaxValue >= Math.Max(1, resource.DefaultIncrementalMaxValue), $"{resource.Name} would be cut");
            // Fills each resource to its maximum before the products are checked. A price that
            // this player cannot pay is beyond everyone.
            Resolver.Need<BaseResourcesController>().SetResourceValue(resource.Name, resource.DefaultMaxValue);
        }
        // The ids of resources are their places in the joined file, which any new file may move.
        foreach (var change in models.All<UDModification>())
        {
            Assert.True(change is { modelType: not null, model_id: null }, change.Name);
            Assert.True((change.field_value ?? change.field_delta) != null, change.Name);
            // The checks above hold for any model type; only changes to resources have their field
            // looked up.
            if (change.modelType != typeof(ResourceModel)) continue;
            var fields = models.Named<ResourceModel>(change.model_name_id)?.userData!.fields;
            // An unknown resource name gives null here, which fails just as a missing field does.
            Assert.True(fields?.ContainsKey(change.field_name), $"{change.Name}: no {change.field_name} of {change.model_name_id}");
        }
        foreach (var product in models.All<ProductModel>())
        {
            // A price must take something away. A missing delta fails as well, because null is not
            // below zero.
            Assert.All(product.inGameCurrencyModifications, price => Assert.True(price.field_delta < 0, $"{product.Name} pays its buyer"));
            Assert.True(player.checkUDModificationsApplaying(product.inGameCurrencyModifications), $"Nobody can pay for {product.Name}");
        }
    }

    [Fact]
    public void Every_currency_and_product_that_the_code_or_a_document_names_exists()
    {
        using var game = TestGame.Start();
        PlayerAlone.Load(game);
        var models = Resolver.Need<AbstractGEManager>().getModelManager();
        // Reads the constants by reflection, so a new currency is checked without touching this
        // test.
        var codes = typeof(Currency).GetFields().Where(field => field.IsLiteral).Select(field => (string)field.GetRawConstantValue()!);
        string[] others = ["infTicket", "taTicket", "dungeonTicket", "duelTicket", "vipMonth", "adsTicket", "exp", "life", "sorrel"];
        Assert.All(codes.Except([Currency.Cash]).Concat(others), code => Assert.NotNull(models.Named<ResourceModel>(code)));

        foreach (var file in Directory.GetFiles(AppContext.BaseDirectory, "*.json", SearchOption.AllDirectories))
        {
            if (Path.GetFileName(file) == "gems.json") continue;
            foreach (Match named in Naming().Matches(File.ReadAllText(file)))
            {
                // In "rewardProductId" the product group matches, so a ProductModel is sought;
                // "currency" leads to a ResourceModel. "productCount" is passed over, since only
                // name, id or code may follow the word.
                var kind = named.Groups["product"].Success ? typeof(ProductModel) : typeof(ResourceModel);
                var name = named.Groups["name"].Value;
                Assert.True(name == Currency.Cash || models.getModelByName(kind, name) != null, $"{Path.GetFileName(file)}: {named.Value}");
            }
        }
    }

    /// <summary>Such as "product": "x", "rewardProductId": "x" or "currency": "x".</summary>
    [GeneratedRegex("""
        "\w*(?:(?<product>product)|currency|resource)_?(?:name|id|code)?"\s*:\s*"(?<name>[^"]+)"
        """, RegexOptions.IgnoreCase)]
    private static partial Regex Naming();
}
