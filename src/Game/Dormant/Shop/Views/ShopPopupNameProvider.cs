namespace Spindrift.Dormant;

/// <summary>Finds the name of the popup that sells a resource.</summary>
public sealed class ShopPopupNameProvider : Component
{
    public sealed record ResourcePopupNamePair(string resourceName, string shopPopupName, string productName);

    /// <param name="paramsKey">Parameter in which the studio can name a different popup.</param>
    public sealed record ResourcePopupOverride(string resourceName, string paramsKey);

    public string shopPopupResName = GEM.Resources.GoldResourceName;
    public ResourcePopupNamePair[] popups = [];
    public ResourcePopupOverride[] overrides = [];

    public string GetShopPopupName() => GetPopupName(shopPopupResName, out _);

    /// <summary>Returns the popup and the product for a resource. Both are empty if it is not sold.</summary>
    public string GetPopupName(string resName, out string productName)
    {
        var pair = Array.Find(popups, pair => pair.resourceName == resName);
        productName = pair?.productName ?? "";
        return pair is null ? "" : GetPopupNameInOverrides(resName, pair.shopPopupName);
    }

    public string GetPopupNameInOverrides(string resName, string defaultName) =>
        Array.Find(overrides, entry => entry.resourceName == resName) is { } found
            ? Resolver.Need<GameParameters>().GetString(found.paramsKey, defaultName)
            : defaultName;

    protected override void Wake() => Services.Add(this);
}
