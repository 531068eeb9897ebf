namespace Spindrift.Framework;

public sealed class PurchaseModel
{
    public DateTime Date;

    public string? Product;

    /// <summary>As the store or the server gave it.</summary>
    public string? Price;

    /// <summary>Null for what is no object.</summary>
    public static PurchaseModel? FromJson(JSONNode json) => json is JSONClass
        ? new() { Date = json.DateAt("Date") ?? default, Product = json.TextAt("Product"), Price = json.TextAt("Price") }
        : null;

    public JSONClass ToJson() => new() { ["Date"] = ProfileJson.Date(Date), ["Product"] = Product, ["Price"] = Price };
}
