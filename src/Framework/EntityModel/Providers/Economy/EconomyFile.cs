/*
 * Turns the parsed economy document into six lists of models, keyed by class. Read creates one
 * instance, fills it from three sections of the document and hands out that instance's lists. Ids
 * come from how full the lists are at the time, so the order of the steps decides them. A
 * FormatException from a step ends the whole read without a result, and the provider that calls it
 * treats that as a failed parse.
 */
using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// Makes models of "gems.json". Their ids are their places in the file, so nothing that is stored may go by them. A member of the
/// wrong shape throws.
/// </summary>
sealed class EconomyFile
{
    readonly List<UDModification> _modifications = [];
    readonly List<ProductModel> _products = [];
    readonly List<ProductPriceModel> _prices = [];
    readonly List<ProductModificationLinkModel> _grants = [];
    readonly List<ProductInGameCurrencyLinkModel> _costs = [];
    readonly List<ResourceModel> _resources = [];

    /// <summary>Prices and links are counted together.</summary>
    int NextLinkId => _prices.Count + _grants.Count + _costs.Count + 1;

    public static ModelsByType Read(JSONClass document)
    {
        var file = new EconomyFile();
        foreach (var (name, resource) in Members(document, "resources")) file.AddResource(name, resource);
        foreach (var (name, product) in Members(document, "products")) file.AddProduct(name, product);
        // The modifications nested in products have been numbered by now, and these follow them:
        // after three nested ones, the first here gets id 4.
        foreach (var (name, modification) in Members(document, "modifications")) file.AddModification(name, modification);
        return new()
        {
            [typeof(UDModification)] = file._modifications,
            [typeof(ProductModel)] = file._products,
            [typeof(ProductPriceModel)] = file._prices,
            [typeof(ProductModificationLinkModel)] = file._grants,
            [typeof(ProductInGameCurrencyLinkModel)] = file._costs,
            [typeof(ResourceModel)] = file._resources,
        };
    }

    /// <summary>
    /// As an iterator it checks, and throws, only while the caller's loop runs. A missing or null
    /// section counts as empty.
    /// </summary>
    static IEnumerable<(string Name, JSONClass Json)> Members(JSONClass owner, string key)
    {
        if (JSON.IsNull(owner, key)) yield break;
        foreach (var (name, member) in owner[key] as JSONClass ?? throw new FormatException($"\"{key}\" is no object"))
            yield return (name, member as JSONClass ?? throw new FormatException($"\"{name}\" in \"{key}\" is no object"));
    }

    static string? Text(JSONClass json, string key) => JSON.IsNull(json, key) ? null : json[key].Value;

    /// <summary>
    /// A missing member gives null, which stays distinct from 0. Text such as "1.5", or a number
    /// beyond the range of long, throws instead of being rounded or cut.
    /// </summary>
    static long? Number(JSONClass json, string key) =>
        JSON.IsNull(json, key) ? null
        : long.TryParse(json[key].Value, NumberStyles.Integer, JSONNode.culture, out var number) ? number
        : throw new FormatException($"\"{key}\" is no whole number");

    void AddResource(string name, JSONClass json) => _resources.Add(new ResourceModel(_resources.Count + 1, name)
    {
        DefaultMaxValue = Number(json, "max") ?? 0,
        DefaultRestorePeriod = json.GetInt("increment_seconds", 0),
        DefaultRestoreDeltaValue = json.GetInt("increment", 0),
        DefaultIncrementalMaxValue = Number(json, "incremental_max") ?? 0,
    });

    void AddProduct(string name, JSONClass json)
    {
        var id = _products.Count + 1;
        _products.Add(new ProductModel(id, name)
        {
            title = Text(json, "title") ?? "", description = Text(json, "description") ?? "", image = Text(json, "image") ?? "",
        });
        // Without an object here the product gets no price model. Texts missing from the object
        // become empty.
        if (json["price"] is JSONClass price)
        {
            var (currency, amount) = (Text(price, "currency") ?? "", Text(price, "price") ?? "");
            // A first product with a price, one grant and one cost uses the link ids 1, 2 and 3,
            // because each Add raises the shared count.
            _prices.Add(new(NextLinkId, "") { product_id = id, currency = currency, price = amount });
        }
        foreach (var (key, granted) in Members(json, "modifications"))
            _grants.Add(new(NextLinkId, "") { Product = id, Modification = AddModification(key, granted) });
        foreach (var (key, cost) in Members(json, "inGameCurrencyModifications"))
            _costs.Add(new(NextLinkId, "") { Product = id, Modification = AddModification(key, cost) });
    }

    /// <summary>Returns its id.</summary>
    int AddModification(string key, JSONClass json)
    {
        var id = _modifications.Count + 1;
        // The number in the name is one above the id: the first modification has id 1 and is named
        // "modification_2_" plus its key.
        _modifications.Add(new UDModification(id, $"modification_{id + 1}_{key}")
        {
            model_name = Text(json, "model_name"),
            field_name = Text(json, "field_name") ?? "",
            field_value = Number(json, UDModification.ValueKey),
            field_delta = Number(json, UDModification.DeltaKey),
        });
        _modifications[^1].AimAt(Text(json, UDModification.TargetKey));
        return id;
    }
}
