/*
 * Looks through the local and the other purchases of the profile for a recent one, and checks
 * again whenever the profile is saved.
 */
using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Refuses ads for some time after a purchase.</summary>
public sealed class LastPurchaseAdsValidator : BaseAdsValidator
{
    /// <summary>Seconds without ads after a purchase. The document's key of the same name is ignored.</summary>
    public int lastPurchaseInSecond = 604800;

    public override AdValidationResult Validate() =>
        ValidIf(!HasBought(AdAudience.Profile.LocalPurchaseModels) && !HasBought(AdAudience.Profile.PurchaseModels));

    protected override void Initialize() => AdAudience.Profile.UserProfileDataSaved += OnSaved;

    protected override void Release() => AdAudience.Profile.UserProfileDataSaved -= OnSaved;

    static bool IsListed(string? product) =>
        AdAudience.Document.Data["ignoredPurchaseProducts"].Items().Any(ignored => ignored.AsString("") == product);

    void OnSaved(AbstractUserProfileProvider profile) => Check();

    bool HasBought(List<PurchaseModel> purchases)
    {
        var (since, now) = (AdQuery.Ago(lastPurchaseInSecond), DateTimeProvider.Now);
        // Goes from the end and stops at the first purchase that is too old, which relies on the
        // lists being in order of date. With 604800 seconds, one made eight days ago ends the
        // search.
        for (var i = purchases.Count - 1; i >= 0 && purchases[i].Date > since; i--)
        {
            // Purchases dated in the future are passed over, as are listed products if the
            // parameters say so.
            if (purchases[i].Date <= now && !(parameters.ignoreSpecifiedPurchases && IsListed(purchases[i].Product))) return true;
        }
        return false;
    }
}
