using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>For the validators that all locations share: no ad is ready while none can be reached.</summary>
public sealed class InternetValidator : ObservableValue<AdValidationResult>
{
    public InternetValidator() : base(Judge()) => NetWatch.Instance.Changed += () => Value = Judge();

    static AdValidationResult Judge() => NetWatch.Instance.IsReachable ? AdValidationResult.Valid : AdValidationResult.ProviderNotReady;
}
