using Spindrift.Ads;
using Spindrift.Lobby;

namespace Spindrift.Offers;

/// <summary>What the lobby's steps for special offers share: the choice of the offer, its button and its popup.</summary>
public abstract class SpecialOfferLobbyItem : AbstractScenarioItem
{
    /// <summary>The offer's button; it may have none.</summary>
    public AssetReference? OfferIconRef;

    protected SpecialOfferModel? offerModel;

    public override bool IsRemovable => true;

    /// <summary>The one that it holds while that is available, else a generic one; one-shots come first.</summary>
    public virtual SpecialOfferModel? OfferModel => offerModel is { userData: { IsRetired: false, IsAvailable: true } }
        ? offerModel
        : Manager.GetGenericSpecialOffers().FirstOrDefault(static offer => offer is { type: OfferType.OneShot, userData.IsAvailable: true })
            ?? Manager.GetAvailableGenericSpecialOffer();

    protected static SpecialOfferManager Manager => Resolver.Need<SpecialOfferManager>();

    protected bool CheckIfWillShowIcon => OfferIconRef is { IsEmpty: false };

    /// <summary>The first that fits the player, else the first of all.</summary>
    public static Segment GetSegment(Segment[] segments) =>
        Array.Find(segments, static segment => segment.Fits(AdAudience.Profile, GetCurrentLevel())) ?? segments[0];

    /// <summary>An offer of segments gets its products here, and the player keeps those that they got first.</summary>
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

    /// <param name="ended">Called once, whether or not the popup came.</param>
    protected static void OpenSpecialOfferPopup(SpecialOfferModel offer, Action? ended = null) => Resolver.Need<IPopupManager>()
        .OpenPopup(offer.popupName, popup => (popup as ISpecialOfferPopup)?.Setup(offer), _ => ended?.Invoke());

    /// <summary>It counts the showing down, and goes with its end.</summary>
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
