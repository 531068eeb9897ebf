using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Provides a validator to the buttons below it. A scene can replace the validator.</summary>
public sealed class AdsValidatorProvider : Component, IValueObservable<AdsAvailabilityValidator?>
{
    public AdsAvailabilityValidator? validator;

    /// <summary>Raised with the new validator, whereas other observable values pass the previous one.</summary>
    public event Action<AdsAvailabilityValidator?>? ValidatorChangedEvent;

    public event Action<AdsAvailabilityValidator?>? OnValueChanged
    {
        add => ValidatorChangedEvent += value;
        remove => ValidatorChangedEvent -= value;
    }

    public AdsAvailabilityValidator? Value => validator;

    public void SetNewAdsLocation(AdsAvailabilityValidator validator) => Events.Tell(ValidatorChangedEvent, this.validator = validator);
}
