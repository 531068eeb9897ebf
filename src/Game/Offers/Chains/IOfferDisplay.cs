namespace Spindrift.Offers;

/// <summary>Shows and sells one offer.</summary>
public interface IOfferDisplay
{
    string DisplayName { get; }

    OfferModel Offer { get; }

    void RegisterDisplay();

    void UnregisterDisplay();

    BoughtOfferInfo GetBoughtInfo();

    void CloseDisplay();
}

/// <summary>A popup for an offer of a chain, which refers to it by name.</summary>
public interface IOfferPopup
{
    void Setup(OfferModel offer);
}
