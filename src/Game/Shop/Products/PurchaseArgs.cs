/*
 * Fills event arguments with what a product gives, where it is sold and what it costs.
 * PurchaseButton calls SetProduct and then one of the two price methods, which write the same
 * price and currency keys: SetGamePrice for in-game prices, SetStorePrice otherwise.
 */
using System.Globalization;
using Args = Spindrift.Core.PurchaseEvents.Args;
using Keys = Spindrift.Core.PurchaseEvents.Modification;

namespace Spindrift.Shop;

/// <summary>Adds a product's details to game events.</summary>
static class PurchaseArgs
{
    internal static void SetProduct(this GameEventsArgs args, ProductModel product, string? placement)
    {
        args.SetArg(Args.productName, product.Name);
        args.SetArg(Args.modifications, SerializeModifications(product.Gives()));
        args.SetPlacement(placement);
    }

    internal static void SetPlacement(this GameEventsArgs args, string? placement)
    {
        if (!string.IsNullOrEmpty(placement)) args.SetArg(Args.placement, placement);
    }

    internal static void SetStorePrice(this GameEventsArgs args, ProductModel? product)
    {
        // Without a product, an active provider or a known price, none of the three price keys is
        // added.
        if (product is null || BillingManager.ActiveBillingProvider?.GetProductPrice(product) is not { } price) return;
        args.SetArg(Args.price, price.NumericValue);
        args.SetArg(Args.currency, price.CurrencyName);
        args.SetArg(Args.priceString, price.Value);
    }

    /// <summary>Adds the price in in-game currency, with its sign. If there are several, the last one is used.</summary>
    internal static void SetGamePrice(this GameEventsArgs args, ProductModel? product)
    {
        if (product?.inGameCurrencyModifications is not [.., var last]) return;
        // Only the delta is read: -50 is sent as "-50", and a missing delta as empty text.
        args.SetArg(Args.price, last.field_delta?.ToString(CultureInfo.InvariantCulture) ?? "");
        args.SetArg(Args.currency, last.model_name_id);
    }

    static string SerializeModifications(IEnumerable<UDModification?> mods)
    {
        var all = new JSONArray();
        foreach (var change in mods)
        {
            // The type must match exactly, so changes to classes derived from ResourceModel are
            // left out too.
            if (change is null || change.modelType != typeof(ResourceModel)) continue;
            var entry = new JSONClass { [Keys.model_name] = change.model_name_id, [Keys.field] = change.field_name };
            // Value and delta get a key only when present, so a set amount can be told from an
            // added one.
            if (change.field_value is { } value) entry[Keys.value] = new JSONData(value);
            if (change.field_delta is { } delta) entry[Keys.delta] = new JSONData(delta);
            all.Add(entry);
        }
        return all.ToString();
    }
}
