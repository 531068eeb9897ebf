using System.Globalization;
using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>A product as the store shows it.</summary>
/// <param name="Title">The text key of the title; the description is one too.</param>
sealed record Listing(string Title, string Description, string Image, decimal Price, string Currency, (string Code, long Amount)[] Goods)
{
    public string PriceText => (Currency == "USD" ? "$" : Currency + " ") + Price.ToString("0.00", CultureInfo.InvariantCulture);
}

/// <summary>The store's catalogue, made from the economy: every product that has a price there.</summary>
static class HouseCatalogue
{
    internal const string FileName = "gems.json";

    /// <summary>
    /// Reads the catalogue from the packaged economy; if that is damaged, from its copy, which the game then uses too. Null if both fail.
    /// </summary>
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
