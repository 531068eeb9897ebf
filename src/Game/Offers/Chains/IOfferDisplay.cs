namespace Spindrift.Offers;

/// <summary>Shows one offer, and sells it.</summary>
public interface IOfferDisplay
{
    string DisplayName { get; }

    OfferModel Offer { get; }

    void RegisterDisplay();

    void UnregisterDisplay();

    BoughtOfferInfo GetBoughtInfo();

    void CloseDisplay();
}

/// <summary>A popup that an offer of a chain may name.</summary>
public interface IOfferPopup
{
    void Setup(OfferModel offer);
}
