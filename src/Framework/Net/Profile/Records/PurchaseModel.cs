namespace Spindrift.Framework;

public sealed class PurchaseModel
{
    public DateTime Date;

    public string? Product;

    /// <summary>The price as reported by the store or the server.</summary>
    public string? Price;

    /// <summary>Reads a record; null if the JSON is not an object.</summary>
    public static PurchaseModel? FromJson(JSONNode json) => json is JSONClass
        ? new() { Date = json.DateAt("Date") ?? default, Product = json.TextAt("Product"), Price = json.TextAt("Price") }
        : null;

    public JSONClass ToJson() => new() { ["Date"] = ProfileJson.Date(Date), ["Product"] = Product, ["Price"] = Price };
}
