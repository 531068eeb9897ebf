namespace Spindrift.Offers;

/// <summary>One offer of the document "special_offers". A change of the document makes new ones, over the same stored state.</summary>
public sealed class SpecialOfferModel
{
    /// <summary>Also the beginning of the keys under which its state is stored.</summary>
    public required string name;

    public string popupName = "";

    /// <summary>The lowest level of a player who gets it.</summary>
    public int requiredLevel;

    /// <summary>For the feature that owns the offer.</summary>
    public GameParametersCollection customSettings = GameParametersCollection.empty;

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<(string Product, string FullPriceProduct)> productNames { get; init; } = [];

    public SpecialOfferUserData userData => field ??= new(this);
}

/// <summary>A popup that an offer may name.</summary>
public interface ISpecialOfferPopup
{
    void Setup(SpecialOfferModel offer);
}
