using Spindrift.Offers;

namespace Spindrift.Dormant;

/// <summary>The same view as <see cref="UIOfferProductView"/>, since there is only one kind of label.</summary>
public sealed class WickettOfferProductView : OfferProductView;
