/*
 * Picks the popup, and with it the lobby button, for an offer. A name set in the offer itself
 * wins; otherwise the stored variant is returned, or the next one is drawn and stored. The store
 * is persistent and shared by all instances, so popup and button agree.
 */
namespace Spindrift.Offers;

/// <summary>Chooses popups for offers that name none. The variants take turns, and an offer keeps its own until it ends.</summary>
public sealed class OfferPopupProvider
{
    const string NextIndexKey = "next_index";

    /// <param name="iconRef">The lobby button; null for the usual one.</param>
    public sealed record PopupAndIconPair(string popupName, AssetReference? iconRef = null);

    sealed class Shared
    {
        public readonly PersistentJsonData Settings = new(Resolver.Need<PersistentPrefsManager>(), "offer_popups");
    }

    public PopupAndIconPair[] popupVariants = [];

    public int NextPopupIndex => savedSettings.ValueOf<int>(NextIndexKey);

    static PersistentJsonData savedSettings => Game.Shared<Shared>().Settings;

    public PopupAndIconPair GetPopupAndIconName(OfferModel offer)
    {
        if (offer.popupName != "" || popupVariants.Length == 0) return new(offer.popupName);
        var kept = GetPopupName(offer.Name);
        if (Array.Find(popupVariants, variant => variant.popupName == kept) is { } known && PopupManager.Instance!.IsPopupExist(kept))
            return known;
        // With three variants, a stored 2 picks the last and saves 3, which is out of range and so
        // restarts at 0. The index is read before Clear, which wipes it along with the names kept
        // for other offers.
        var index = (uint)NextPopupIndex < popupVariants.Length ? NextPopupIndex : 0;
        savedSettings.Clear();
        SetPopupName(offer.Name, popupVariants[index].popupName);
        savedSettings.Set(NextIndexKey, index + 1);
        return popupVariants[index];
    }

    public void OnOfferFinished(OfferModel offer) => SetPopupName(offer.Name, "");

    public string GetPopupName(string offerName) => savedSettings.ValueOf<string>(offerName) ?? "";

    public void SetPopupName(string offerName, string popupName) => savedSettings.Set(offerName, popupName);
}
