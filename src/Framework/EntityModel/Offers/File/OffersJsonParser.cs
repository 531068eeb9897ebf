/*
 * Turns JSON nodes into offer models, together with their product alternatives and links.
 * JsonToModelsArray applies JsonToModel to the elements, and JsonToModel checks the required
 * fields before it parses the nested products and links. A null from either nested step makes the
 * whole offer null, so no half-read offer is returned. The two subclasses differ only in the list
 * of required fields.
 */
using static Spindrift.Core.JsonParsableUtility;

namespace Spindrift.Framework;

/// <summary>Creates offers from the file's "data". Each method returns null for invalid input. Offers are never written back.</summary>
public abstract class OffersJsonParser
{
    static readonly string[] LINK_MODEL_FIELD_NAMES = ["next", "delay", "conditions"];

    protected virtual string[] OFFER_MODEL_FIELD_NAMES =>
        ["name", "isEntry", "duration", "nameLocalization", "buttonName", "products", "links"];

    public static OfferProductOverride[]? ParseOfferProducts(JSONNode json) =>
        OfferJson.ReadAll(json, OfferJson.Read<OfferProductOverride>, "failed to parse OfferProductOverride");

    public static OfferLinkModel[]? ParseOfferLinks(JSONNode json) => OfferJson.ReadAll(json, ParseOfferLink, "Failed to parse offer link");

    /// <summary>
    /// Stores only the name of the next offer; nextOfferModel stays null here and has to be
    /// resolved elsewhere.
    /// </summary>
    public static OfferLinkModel? ParseOfferLink(JSONNode json) =>
        CheckJsonForFields(json, LINK_MODEL_FIELD_NAMES)
        && OfferJson.ReadAll(json["conditions"], OfferJson.Read<OfferLinkCondition>, "Failed to parse OfferLinkCondition") is { } conditions
            ? new() { nextOfferName = json["next"].Value, delay = json["delay"].AsInt, conditions = conditions }
            : null;

    public OfferModel[]? JsonToModelsArray(JSONNode json) => OfferJson.ReadAll(json, JsonToModel, "Failed to parse offer model from json");

    /// <summary>
    /// popupName is read for both versions, although only version 1 checks that it is present.
    /// </summary>
    public OfferModel? JsonToModel(JSONNode json) =>
        CheckJsonForFields(json, OFFER_MODEL_FIELD_NAMES)
        && ParseOfferProducts(json["products"]) is { } products && ParseOfferLinks(json["links"]) is { } links
            ? new(-1, json["name"].Value)
            {
                isEntry = json["isEntry"].AsBool, duration = json["duration"].AsInt, nameLocalizationKey = json["nameLocalization"].Value,
                popupName = json["popupName"].Value, buttonName = json["buttonName"].Value, offerProducts = products, links = links,
            }
            : null;
}

/// <summary>Reads version 1, in which every offer must name its popup.</summary>
public sealed class OffersJsonParser_v1 : OffersJsonParser
{
    /// <summary>
    /// JsonToModel reads this property through the override, so version 1 checks the seven base
    /// names and then this eighth one.
    /// </summary>
    protected override string[] OFFER_MODEL_FIELD_NAMES => [.. base.OFFER_MODEL_FIELD_NAMES, "popupName"];
}

/// <summary>
/// Requires just the seven base fields.
/// </summary>
public sealed class OffersJsonParser_v2 : OffersJsonParser;
