namespace Spindrift.Analytics;

/// <summary>What a receipt of a phone's store holds. It belongs in no log and no file.</summary>
sealed class SignedPurchase(string json, string signature)
{
    public string Json => json;

    public string Signature => signature;

    /// <summary>Null for one without the two. A damaged one throws, and says nothing of what it holds.</summary>
    public static SignedPurchase? Of(string receipt)
    {
        var payload = StrictJson.ReadObject(StrictJson.ReadObject(receipt)?.TextAt("Payload") ?? "")
            ?? throw new FormatException("The receipt cannot be read");
        return payload.TextAt("json") is { } json && payload.TextAt("signature") is { } signature ? new(json, signature) : null;
    }
}
