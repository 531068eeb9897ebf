using System.Globalization;
using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>A product as it stands on the store's shelf.</summary>
/// <param name="Title">The key of a text, like the description.</param>
sealed record Listing(string Title, string Description, string Image, decimal Price, string Currency, (string Code, long Amount)[] Goods)
{
    public string PriceText => (Currency == "USD" ? "$" : Currency + " ") + Price.ToString("0.00", CultureInfo.InvariantCulture);
}

/// <summary>What the studio would enter at a real store, taken from the economy: every product that has a price there.</summary>
static class HouseCatalogue
{
    internal const string FileName = "gems.json";

    /// <summary>Where the packaged economy is damaged, the game lives on its copy, and so does the store. Null without either.</summary>
    internal static Dictionary<string, Listing>? Read() =>
        Read(FileUtils.GetBundlePathToFile(FileName)) ?? Read(FileUtils.GetSandBoxPathToFile(FileName));

    static Dictionary<string, Listing>? Read(string path)
    {
        if (FileUtils.Instance.SafeReadAllText(path) is not { } economy) return null;
        if (StrictJson.ReadObject(economy)?["products"] is not JSONClass products) return null;
        var listings = new Dictionary<string, Listing>();
        foreach (var (id, product) in products)
        {
            if (product["price"] is not JSONClass price) continue;
            if (!decimal.TryParse(price["price"].Value, NumberStyles.Number, CultureInfo.InvariantCulture, out var amount)) continue;
            List<(string, long)> goods = [];
            foreach (var (_, change) in product["modifications"] as JSONClass ?? [])
                goods.Add((change["model_id"].Value, change["field_delta"].AsLong));
            listings[id] = new(
                product["title"].Value, product["description"].Value, product["image"].Value, amount, price["currency"].Value, [.. goods]);
        }
        return listings;
    }
}
