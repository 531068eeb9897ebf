using Spindrift.Ads;
using Spindrift.Lobby;

namespace Spindrift.Offers;

/// <summary>Base of the lobby's steps for special offers. It chooses the offer and opens its button and popup.</summary>
public abstract class SpecialOfferLobbyItem : AbstractScenarioItem
{
    /// <summary>The offer's button; null or empty for none.</summary>
    public AssetReference? OfferIconRef;

    protected SpecialOfferModel? offerModel;

    public override bool IsRemovable => true;

    /// <summary>The offer to show: the present one while it is available, or else a generic one, with one-shot offers first.</summary>
    public virtual SpecialOfferModel? OfferModel => offerModel is { userData: { IsRetired: false, IsAvailable: true } }
        ? offerModel
        : Manager.GetGenericSpecialOffers().FirstOrDefault(static offer => offer is { type: OfferType.OneShot, userData.IsAvailable: true })
            ?? Manager.GetAvailableGenericSpecialOffer();

    protected static SpecialOfferManager Manager => Resolver.Need<SpecialOfferManager>();

    protected bool CheckIfWillShowIcon => OfferIconRef is { IsEmpty: false };

    /// <summary>The first segment that fits the player, or else the first one.</summary>
    public static Segment GetSegment(Segment[] segments) =>
        Array.Find(segments, static segment => segment.Fits(AdAudience.Profile, GetCurrentLevel())) ?? segments[0];

    /// <summary>Finds an offer. One with segments gets its products here; the player keeps those chosen the first time.</summary>
    protected static SpecialOfferModel? Named(string name)
    {
        var offer = Manager.GetSpecialOffer(name);
        if (offer is { productNames.Count: 0, segments.Length: > 0 }
            && GetCurrentLevel() >= offer.requiredLevel && DateTimeProvider.Now >= offer.startDateTime)
            offer.SetProductNames(offer.userData.ProductsName is { Count: > 0 } kept ? kept : GetSegment(offer.segments).productNames);
        return offer;
    }

    protected static bool MayShow(SpecialOfferModel offer) =>
        offer.userData is { IsAvailable: true, IsInCooldown: false } && !(offer.greedyOffer && Manager.IsAnyOtheOfferActive(offer.name));

    /// <param name="ended">Called once, whether or not the popup opened.</param>
    protected static void OpenSpecialOfferPopup(SpecialOfferModel offer, Action? ended = null) => Resolver.Need<IPopupManager>()
        .OpenPopup(offer.popupName, popup => (popup as ISpecialOfferPopup)?.Setup(offer), _ => ended?.Invoke());

    /// <summary>Adds a button that counts down the showing and disappears when it ends.</summary>
    protected void AddIcon(SpecialOfferModel offer, Action? clicked = null)
    {
        if (IsDestroyed || !CheckIfWillShowIcon) return;
        if (S.DI<LobbyIconContainerManager>()?.AddIcon(offer.name, OfferIconRef) is not { } icon) return;
        icon.Init(Open, offer.userData.timer);
        icon.Show();

        void Open()
        {
            clicked?.Invoke();
            OpenSpecialOfferPopup(Named(offer.name) ?? offer);
        }
    }

    static int GetCurrentLevel() => AdAudience.Levels.GetUserLevel() - 1;
}
