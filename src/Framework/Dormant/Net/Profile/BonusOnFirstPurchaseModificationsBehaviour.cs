/*
 * Computes the granted modifications anew on each read, so a purchase recorded in the meantime
 * ends the bonus without any notification.
 */
namespace Spindrift.Dormant;

/// <summary>Multiplies what a product grants until the profile records a purchase of it.</summary>
public sealed class BonusOnFirstPurchaseModificationsBehaviour(float bonusFactor) : ProductModificationsBehaviour
{
    public override List<UDModification> ApplicableModifications
    {
        get
        {
            // Overwrites the factor for good: once a purchase has been seen, this instance gives
            // no bonus again, whatever the profile says later.
            if (WasBought) bonusFactor = 1;
            return bonusFactor == 1 ? Modifications : Modifications.ConvertAll(WithBonus);
        }
    }

    bool WasBought => D.I<IUserProfileController>()?.UserProfile is { ModelLoaded: true } profile
        && profile.LocalPurchaseModels.Concat(profile.PurchaseModels).Any(purchase => purchase.Product == product?.Name);

    /// <summary>
    /// Raises only gains given as a delta; set values and losses stay as they are. Halves round to
    /// the even number, so 1.5 times 3 is 4.5 and grants 4, and results beyond the range of long
    /// are clamped.
    /// </summary>
    UDModification WithBonus(UDModification plain) => plain is { field_value: null, field_delta: >= 0 and var gain }
        ? plain.WithDelta(long.CreateSaturating(MathF.Round(bonusFactor * gain)))
        : plain;
}
