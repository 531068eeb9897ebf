/*
 * Carries the outcome of an ended offer to the link conditions as values under string keys.
 * CreateArgs fills the three entries, and the conditions read them with GetArg and test the type
 * themselves.
 */
namespace Spindrift.Framework;

/// <summary>How an offer has ended, as input for the conditions of its links.</summary>
public sealed class LinkConditionArgs
{
    public const string Offer = "offerModel", IsBought = "isBought", BoughtProducts = "boughtProducts";

    readonly OrderedDictionary<string, object?> argsDictionary = [];

    public static LinkConditionArgs CreateArgs(BoughtOfferInfo boughtInfo)
    {
        var args = new LinkConditionArgs();
        args.SetArg(Offer, boughtInfo.offerModel);
        args.SetArg(IsBought, boughtInfo.WasBought);
        args.SetArg(BoughtProducts, boughtInfo.boughtProducts);
        return args;
    }

    public void SetArg(string key, object? value) => argsDictionary[key] = value;

    /// <summary>
    /// A missing key and a stored null both give null, as when boughtProducts is null.
    /// </summary>
    public object? GetArg(string key) => argsDictionary.GetValueOrDefault(key);

    public override string ToString() => string.Concat(argsDictionary.Select(static arg => $"{arg.Key}:{arg.Value}, "));
}
