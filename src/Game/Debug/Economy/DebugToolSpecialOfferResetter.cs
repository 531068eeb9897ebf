/*
 * Overwrites the saved state of each offer, under keys made of the offer's name and a suffix, and
 * stops its timer. The scene is reloaded after the loop, when the keys of all offers have been
 * overwritten.
 */
using Spindrift.Offers;

namespace Spindrift.DebugTools;

/// <summary>Resets all special offers and reloads the scene.</summary>
public sealed class DebugToolSpecialOfferResetter : BaseDebugComponent
{
    public void ResetSpecialOfferAction()
    {
        var prefs = Resolver.Need<PersistentPrefsManager>();
        // The array is a snapshot, so the loop does not depend on the manager's collection staying
        // unchanged. Without a manager the loop is empty and the scene is still reloaded.
        foreach (var offer in Resolver.Find<SpecialOfferManager>()?.GetAllSpecialOffers().ToArray() ?? [])
        {
            prefs.SetInt(offer.name + SpecialOfferUserData.BOUGHT_PRODUCTS_MASK_KEY, 0);
            prefs.SetInt(offer.name + SpecialOfferUserData.TIMER_STARTED_TIMESTAMP_KEY, 0);
            prefs.Set(offer.name + SpecialOfferUserData.PRODUCTS_NAME_KEY, "");
            prefs.SetInt(offer.name + SpecialOfferUserData.LAST_OPENED_TIMESTAMP_KEY, 0);
            prefs.SetInt(offer.name + SpecialOfferUserData.COOLDOWN_STARTED_TIMESTAMP_KEY, 0);
            prefs.SetInt(offer.name + SpecialOfferUserData.COOLDOWN_ENDED_TIMESTAMP_KEY, 0);
            offer.userData.StopTimer();
        }
        Resolver.Need<SceneLoaderManager>().ReloadScene();
    }

    protected override SceneObject[] Layout() => [Does("Reset all", ResetSpecialOfferAction)];
}
