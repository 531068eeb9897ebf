/*
 * Describes what an offer sells: a list of alternatives, each with its products and its own
 * IsValid rule. Reading fills the nested products through OfferJson, and writing mirrors it with
 * the same keys.
 */
namespace Spindrift.Framework;

/// <summary>One alternative for what an offer sells. The first valid one is used.</summary>
public abstract class OfferProductOverride : IJsonParsable
{
    public OfferProduct[] products = [];

    public virtual JSONNode ClassDataToJson()
    {
        var all = new JSONArray();
        foreach (var product in products) all.Add(OfferJson.Write(product));
        return new JSONClass { ["products"] = all };
    }

    public virtual bool InitFromJson(JSONNode node)
    {
        if (!JsonParsableUtility.CheckJsonForFields(node, ["products"])) return false;
        // ReadAll gives null on failure. The products then become an empty array rather than null,
        // and the false result tells the caller to reject this alternative.
        var read = OfferJson.ReadAll(node["products"], OfferJson.Read<OfferProduct>, "Failed to parse OfferProduct");
        products = read ?? [];
        return read != null;
    }

    public abstract bool IsValid();
}

/// <summary>
/// It is valid at any time, so alternatives placed after it in an offer are never chosen.
/// </summary>
public sealed class DefaultOfferProductOverride : OfferProductOverride
{
    public override bool IsValid() => true;
}

public sealed class OfferProduct : IJsonParsable
{
    /// <summary>The product sold, and the product whose price is shown as the original one.</summary>
    public string productName = "", fullPriceProductName = "";

    public string discountBlobText = "", iconBlueprintName = "";
    /// <summary>
    /// JSON holds only the product names; InitFromJson leaves these models unset.
    /// </summary>
    public ProductModel? productModel, fullPriceProductModel;

    /// <summary>
    /// A text such as "50%" is shown as it is. Other texts are taken as localization keys, and the
    /// text itself is shown if no translation is found.
    /// </summary>
    public string LocalizedDiscountBlobText =>
        discountBlobText.EndsWith('%') ? discountBlobText : Localization.Get(discountBlobText) ?? discountBlobText;

    public JSONNode ClassDataToJson() => new JSONClass
    {
        ["product"] = productName, ["fullProduct"] = fullPriceProductName, ["discountText"] = discountBlobText,
        ["iconName"] = iconBlueprintName,
    };

    public bool InitFromJson(JSONNode node)
    {
        // iconName is not checked, so a product without an icon is still accepted.
        if (!JsonParsableUtility.CheckJsonForFields(node, ["product", "fullProduct", "discountText"])) return false;
        (productName, fullPriceProductName) = (node["product"].Value, node["fullProduct"].Value);
        (discountBlobText, iconBlueprintName) = (node["discountText"].Value, node["iconName"].Value);
        return true;
    }
}
