using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>A validator for all locations that refuses ads while the provider cannot be reached.</summary>
public sealed class InternetValidator : ObservableValue<AdValidationResult>
{
    public InternetValidator() : base(Judge()) => NetWatch.Instance.Changed += () => Value = Judge();

    static AdValidationResult Judge() => NetWatch.Instance.IsReachable ? AdValidationResult.Valid : AdValidationResult.ProviderNotReady;
}
