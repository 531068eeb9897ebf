using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Spares those who have lately bought something.</summary>
public sealed class LastPurchaseAdsValidator : BaseAdsValidator
{
    /// <summary>This one counts, not the document's key of the same name.</summary>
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
        for (var i = purchases.Count - 1; i >= 0 && purchases[i].Date > since; i--)
        {
            if (purchases[i].Date <= now && !(parameters.ignoreSpecifiedPurchases && IsListed(purchases[i].Product))) return true;
        }
        return false;
    }
}
