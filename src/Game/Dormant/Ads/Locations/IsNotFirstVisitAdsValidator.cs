using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Allows ads after the location has been set up a number of times, counted in a preference with its name.</summary>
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
