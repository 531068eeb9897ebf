namespace Spindrift.Analytics;

/// <summary>The contents of a mobile store's receipt. Never log or store them.</summary>
sealed class SignedPurchase(string json, string signature)
{
    public string Json => json;

    public string Signature => signature;

    /// <summary>Reads a receipt; null if it lacks the data or the signature. Throws if it is damaged, without quoting it.</summary>
    public static SignedPurchase? Of(string receipt)
    {
        var payload = StrictJson.ReadObject(StrictJson.ReadObject(receipt)?.TextAt("Payload") ?? "")
            ?? throw new FormatException("The receipt cannot be read");
        return payload.TextAt("json") is { } json && payload.TextAt("signature") is { } signature ? new(json, signature) : null;
    }
}
