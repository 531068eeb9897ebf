/*
 * Merges several sources into one cached status, worked out again on construction, on each
 * source's event and on ReValidate. Listeners hear of changes alone, and BaseAd builds its
 * availability on them.
 */
namespace Spindrift.Ads;

/// <summary>Asks a location's own validator, then those common to all locations. The first refusal counts.</summary>
public sealed class CompositeAdValidator : IAdValidator
{
    readonly IAdValidator _adValidator;
    readonly IValueObservable<AdValidationResult>[] _additionalValidators;

    public CompositeAdValidator(IAdValidator adValidator, IEnumerable<IValueObservable<AdValidationResult>> additionalValidators)
    {
        (_adValidator, _additionalValidators, Location) = (adValidator, [.. additionalValidators], adValidator.Location);
        adValidator.StatusChangedEvent += _ => Validate();
        foreach (var additional in _additionalValidators) additional.OnValueChanged += _ => Validate();
        Validate();
    }

    public event Action<bool>? StatusChangedEvent;

    public string Location { get; }

    public AdValidationResult Status { get; private set; }

    public void ReValidate()
    {
        _adValidator.ReValidate();
        // Needed when the call above raises no event; if it did, this finds the same status and
        // stops.
        Validate();
    }

    public string DebugLogValidation() => $"CompositeAdValidator. adValidator: {_adValidator.DebugLogValidation()}\n"
        + string.Concat(_additionalValidators.Select(static additional => $"{additional.GetType().Name} {additional.Value}\n"));

    void Validate()
    {
        var status = _adValidator.Status;
        // After a refusal the remaining values are not read, so the status names the first reason.
        foreach (var additional in _additionalValidators)
            if (status == AdValidationResult.Valid) status = additional.Value;
        // A change from one refusal to another still passes and is reported as false.
        if (status == Status) return;
        // Set before the event, because listeners read Status again.
        Status = status;
        Events.Tell(StatusChangedEvent, status == AdValidationResult.Valid);
    }
}
