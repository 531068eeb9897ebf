using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Not before the location has been set up so many times. The player's preference of its name counts them.</summary>
public sealed class IsNotFirstVisitAdsValidator : BaseAdsValidator
{
    public bool increaseVisitCount = true;

    public int validCount = 2;

    int Visits => Resolver.Need<PersistentPrefsManager>().GetInt(parameters.location, 0);

    public override AdValidationResult Validate() => ValidIf(parameters.location != "" && Visits >= validCount);

    protected override void Initialize()
    {
        if (!increaseVisitCount || parameters.location == "") return;
        Resolver.Need<PersistentPrefsManager>().SetInt(parameters.location, Visits + 1);
    }
}
