/*
 * Forwards every member of IAd to the ad currently chosen. The choice is made in the constructor
 * and again in ReValidate, and stays fixed in between even if the condition changes.
 */
using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>
/// Uses one of two ads for a location: a plain one, or one that tickets can replace. The choice is made at each revalidation.
/// </summary>
public sealed class ConditionalAd : IAd
{
    readonly IAd _simpleAd, _skipitAd;
    readonly Func<bool> _needSimpleAd;
    IAd _currentAd;

    public ConditionalAd(IAd simpleAd, IAd skipitAd, Func<bool> needSimpleAd)
    {
        (_simpleAd, _skipitAd, _needSimpleAd) = (simpleAd, skipitAd, needSimpleAd);
        _currentAd = Wanted;
        // Listens to both ads for good, so a change in the one not in use is passed on too.
        simpleAd.AvailabilityChangedEvent += Tell;
        skipitAd.AvailabilityChangedEvent += Tell;
    }

    public event Action? AvailabilityChangedEvent;

    public string Location => _currentAd.Location;

    public bool IsAvailable => _currentAd.IsAvailable;

    public bool AllowConfirmationPopup => _currentAd.AllowConfirmationPopup;

    public NotAvailableStrategy NotAvailableStrategy => _currentAd.NotAvailableStrategy;

    IAd Wanted => _needSimpleAd() ? _simpleAd : _skipitAd;

    public bool GetReady() => _currentAd.GetReady();

    /// <summary>
    /// Chooses first, so that the ad validated is the one used from now on.
    /// </summary>
    public void ReValidate() => (_currentAd = Wanted).ReValidate();

    public CoroutineTask<AdShowResult> Watch(bool addVisitModel, SceneObject? initiator) => _currentAd.Watch(addVisitModel, initiator);

    /// <summary>
    /// Asks the condition afresh, so it can differ from the ad in use until the next ReValidate.
    /// </summary>
    public string DebugLogValidation() => $"ConditionalAd. needSimpleAd = {_needSimpleAd()}\n{_currentAd.DebugLogValidation()}";

    void Tell() => Events.Tell(AvailabilityChangedEvent);
}
