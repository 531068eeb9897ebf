/*
 * Multiplies the base amount by factor, so 50 with a factor of 1.5 becomes 75.
 */
using Spindrift.Shop;

namespace Spindrift.Dormant;

public sealed class FactorResourceView : PlinthUIResourceView
{
    public float factor = 1;

    protected override double GetResourceAmount() => base.GetResourceAmount() * factor;
}
