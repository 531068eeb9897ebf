namespace Spindrift.Framework;

/// <summary>A timed offer: what it sells, for how long, and which offers may follow it.</summary>
[GEModel("offer")]
public sealed class OfferModel(int id, string name) : GEModel(id, name)
{
    /// <summary>It may open a chain.</summary>
    public bool isEntry;

    /// <summary>Seconds from when it is first shown.</summary>
    public int duration;

    public string nameLocalizationKey = "", popupName = "", buttonName = "";
    public OfferProductOverride[] offerProducts = [];
    public OfferLinkModel[] links = [];

    /// <summary>There once the player's data is read.</summary>
    public OfferUserData Data => (OfferUserData)userData!;

    public string LocalizedName => Localization.Get(nameLocalizationKey) ?? nameLocalizationKey;

    public string PopupNameFull => popupName;

    public OfferProductOverride? CurrentOfferProducts => Array.Find(offerProducts, static choice => choice.IsValid());
}

/// <summary>Leads from an offer that has ended to another.</summary>
public sealed class OfferLinkModel
{
    /// <summary>In place of a name: the offer that has led to this one.</summary>
    public const string PREV_OFFER_OF_THIS = "PREV_OFFER_OF_THIS";

    public string nextOfferName = "";

    /// <summary>Seconds between the two.</summary>
    public int delay;

    public OfferLinkCondition[] conditions = [];

    public OfferModel? nextOfferModel;

    public bool CheckConditions(LinkConditionArgs args) => Array.TrueForAll(conditions, condition => condition.CheckCondition(args));
}
