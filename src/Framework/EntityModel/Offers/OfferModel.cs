namespace Spindrift.Framework;

/// <summary>A timed offer: what it sells, for how long, and which offers may follow it.</summary>
[GEModel("offer")]
public sealed class OfferModel(int id, string name) : GEModel(id, name)
{
    /// <summary>Whether it can be the first offer of a chain.</summary>
    public bool isEntry;

    /// <summary>Seconds from the first time it is shown.</summary>
    public int duration;

    public string nameLocalizationKey = "", popupName = "", buttonName = "";
    public OfferProductOverride[] offerProducts = [];
    public OfferLinkModel[] links = [];

    /// <summary>The player's data about this offer. Available once the player's data has loaded.</summary>
    public OfferUserData Data => (OfferUserData)userData!;

    public string LocalizedName => Localization.Get(nameLocalizationKey) ?? nameLocalizationKey;

    public string PopupNameFull => popupName;

    public OfferProductOverride? CurrentOfferProducts => Array.Find(offerProducts, static choice => choice.IsValid());
}

/// <summary>Leads from an offer that has ended to the next one.</summary>
public sealed class OfferLinkModel
{
    /// <summary>Used instead of a name for the offer that led to this one.</summary>
    public const string PREV_OFFER_OF_THIS = "PREV_OFFER_OF_THIS";

    public string nextOfferName = "";

    /// <summary>Seconds between the two offers.</summary>
    public int delay;

    public OfferLinkCondition[] conditions = [];

    public OfferModel? nextOfferModel;

    public bool CheckConditions(LinkConditionArgs args) => Array.TrueForAll(conditions, condition => condition.CheckCondition(args));
}
