namespace Spindrift.LiveOps;

/// <summary>For the marks on the store.</summary>
public sealed class VornelDailyPickupAvailability : IDailyPickupAvailability
{
    readonly DailyQuestsManager _manager;

    public VornelDailyPickupAvailability(DailyQuestsManager manager)
    {
        _manager = manager;
        manager.OnDailyPickupStateChanged += Tell;
        manager.OnDayStateChanged += Tell;
        manager.OnRedDotChanged += Tell;
        manager.OnConfigChanged += Tell;
    }

    public event Action? Changed;

    /// <summary>With the quests switched off the store does not show it, so no mark may lead there.</summary>
    public bool IsAvailable => _manager is { Config.DailyQuestsEnabled: true, IsDailyPickupAvailable: true };

    void Tell() => Events.Tell(Changed);
}
