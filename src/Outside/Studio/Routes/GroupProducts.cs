/*
 * Turns the game's economy file into the product rows of one test group. Describe reads the file
 * and passes each product to Product, which adds its changes through Changes and then its price.
 * The rows draw their ids from one counter, so no id repeats within a document, and the ids depend
 * on the order in the file. Each document needs a new instance, because the counter must start
 * afresh.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>The products of a test group, made from the game's own economy, as table rows linked by their ids.</summary>
sealed class GroupProducts
{
    /// <summary>The group whose mode tickets cost a fifth less. All others have the products of group 1.</summary>
    const int CheapTickets = 2;

    /// <summary>
    /// Raised before each use. A first product with two modifications and a price gets 1, its
    /// modifications 2 and 3, its price 4.
    /// </summary>
    int _lastId;

    /// <summary>The group whose products are used for a given group.</summary>
    internal static int OfGroup(int group) => group == CheapTickets ? CheapTickets : 1;

    internal static JsonObject Describe(int group)
    {
        var text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, HouseCatalogue.FileName));
        var economy = JsonNode.Parse(text, documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!;
        var rows = new GroupProducts();
        return new() { ["products"] = new JsonArray([.. Members(economy, "products").Select(entry => rows.Product(entry, group))]) };
    }

    /// <summary>
    /// A missing key gives an empty object, so callers can loop without a check.
    /// </summary>
    static JsonObject Members(JsonNode owner, string key) => owner[key] as JsonObject ?? [];

    JsonObject Product(KeyValuePair<string, JsonNode?> entry, int group)
    {
        var (name, product, id) = (entry.Key, entry.Value!, ++_lastId);
        var share = group == CheapTickets && name.Contains("_tickets_", StringComparison.Ordinal) ? 0.8 : 1;
        JsonObject row = new() { ["id"] = id, ["name"] = name };
        foreach (var key in (string[])["title", "description", "image"]) row[key] = (string?)product[key] ?? "";
        row["modifications"] = Changes(Members(product, "modifications"), id, "product_modification", 1);
        row["ingamePriceModifications"] = Changes(Members(product, "inGameCurrencyModifications"), id, "ingame_price_modification", share);
        // The price is cloned because a JSON node can have only one parent. A product without a
        // price gets no "productPrices" at all.
        if (product["price"]?.DeepClone() is not { } price) return row;
        (price["id"], price["product_id"]) = (++_lastId, id);
        row["productPrices"] = new JsonArray(price);
        return row;
    }

    JsonArray Changes(JsonObject changes, int productId, string linkKey, double share)
    {
        JsonArray rows = [];
        foreach (var (key, change) in changes)
        {
            var (row, id) = (change!.DeepClone(), ++_lastId);
            (row["id"], row["name"]) = (id, $"modification_{id}_{key}");
            // Rounds to a whole number: with a share of 0.8, a delta of -12 becomes -9.6 and then
            // -10.
            if (share < 1 && (long?)row["field_delta"] is { } delta) row["field_delta"] = (long)Math.Round(delta * share);
            row[linkKey] = new JsonObject { ["id"] = id, ["product_id"] = productId, ["modification_id"] = id };
            rows.Add(row);
        }
        return rows;
    }
}
