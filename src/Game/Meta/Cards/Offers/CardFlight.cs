namespace Spindrift.Meta;

/// <summary>Lets a card that was taken fly to its slot in the HUD, over everything that closes or opens meanwhile.</summary>
static class CardFlight
{
    /// <summary>Nothing flies without a slot.</summary>
    internal static bool Begin(SceneObject face, OfferCard offer)
    {
        var slot = offer.cardConfig.cardName;
        if (FlyingRewardDestination.Seen(slot) is null) return false;
        var flight = new ToDestinationTween().Init(slot, FlightPresets.Card)
            .SetFactoryMethod(() => FlightLayer.Lift(face, FlightLayer.Object, asCopy: true))
            .SetDisposeMethod(static card => card.Destroy());
        CoroutineRunner.Instance?.Run(flight.Run(unscaled: true, skipSetActive: true));
        return true;
    }
}
