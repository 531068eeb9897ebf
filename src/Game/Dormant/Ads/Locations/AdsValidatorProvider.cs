using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Hands a validator to the buttons below it, and lets a scene swap it.</summary>
public sealed class AdsValidatorProvider : Component, IValueObservable<AdsAvailabilityValidator?>
{
    public AdsAvailabilityValidator? validator;

    /// <summary>With the new one, unlike other values that are observed.</summary>
    public event Action<AdsAvailabilityValidator?>? ValidatorChangedEvent;

    public event Action<AdsAvailabilityValidator?>? OnValueChanged
    {
        add => ValidatorChangedEvent += value;
        remove => ValidatorChangedEvent -= value;
    }

    public AdsAvailabilityValidator? Value => validator;

    public void SetNewAdsLocation(AdsAvailabilityValidator validator) => Events.Tell(ValidatorChangedEvent, this.validator = validator);
}
