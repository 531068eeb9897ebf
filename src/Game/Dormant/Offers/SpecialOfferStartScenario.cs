using Spindrift.Offers;

namespace Spindrift.Dormant;

/// <summary>Like its base, for one particular offer, which may have segments.</summary>
public sealed class SpecialOfferStartScenario(string specialOfferName) : GenericSpecialOfferStartScenario
{
    public override SpecialOfferModel? OfferModel => Named(specialOfferName);
}
