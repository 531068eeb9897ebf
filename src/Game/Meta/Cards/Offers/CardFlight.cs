namespace Spindrift.Meta;

/// <summary>Flies a chosen card to its slot in the HUD, above all windows.</summary>
static class CardFlight
{
    /// <summary>Starts the flight. Returns false when the HUD shows no slot for the card.</summary>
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
