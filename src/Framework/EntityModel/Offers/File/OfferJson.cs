/*
 * Converts offer parts to and from JSON objects that carry a class name beside the data. Read
 * matches that name against the fixed list in Make, creates an empty object and lets it fill
 * itself; ReadAll applies a reader to each element and returns all or nothing.
 */
using static Spindrift.Core.JsonParsableUtility;

namespace Spindrift.Framework;

/// <summary>Reads <c>{ "type": …, "data": … }</c> from the offers' file. Only these seven types are allowed.</summary>
static class OfferJson
{
    const string Prefix = "Sales.";

    internal static JSONNode Write(IJsonParsable entry) =>
        new JSONClass { [TYPE_KEY] = Prefix + entry.GetType().Name, [TYPE_DATA] = entry.ClassDataToJson() };

    /// <summary>
    /// Null covers an unknown type, a known one that is not a T, and an object whose InitFromJson
    /// fails.
    /// </summary>
    internal static T? Read<T>(JSONNode json) where T : class, IJsonParsable =>
        CheckJsonForFields(json, FIELD_NAMES) && Make(json[TYPE_KEY].Value) is T made && made.InitFromJson(json[TYPE_DATA]) ? made : null;

    /// <param name="complaint">Logged for the first invalid element, which makes the whole result null.</param>
    internal static T[]? ReadAll<T>(JSONNode json, Func<JSONNode, T?> read, string complaint) where T : class
    {
        if (json is not JSONArray)
        {
            LogError("json is not array");
            return null;
        }
        // An empty array gives an empty result, so null means failure.
        var all = new T[json.Count];
        for (var i = 0; i < all.Length; i++)
        {
            if ((all[i] = read(json[i])!) != null) continue;
            LogError(complaint);
            return null;
        }
        return all;
    }

    /// <summary>
    /// The names are part of the file format: renaming a listed class makes existing entries
    /// unreadable, and a new type must be added here before Read accepts it.
    /// </summary>
    static IJsonParsable? Make(string type) => type switch
    {
        Prefix + nameof(DefaultOfferProductOverride) => new DefaultOfferProductOverride(),
        Prefix + nameof(OfferProduct) => new OfferProduct(),
        Prefix + nameof(OfferBoughtLinkCondition) => new OfferBoughtLinkCondition(),
        Prefix + nameof(ProductBoughtLinkCondition) => new ProductBoughtLinkCondition(),
        Prefix + nameof(ProductNotBoughtLinkCondition) => new ProductNotBoughtLinkCondition(),
        Prefix + nameof(TimesOfferBoughtLinkCondition) => new TimesOfferBoughtLinkCondition(),
        Prefix + nameof(TimesOfferNotBoughtLinkCondition) => new TimesOfferNotBoughtLinkCondition(),
        _ => null,
    };
}
