namespace Spindrift.LiveOps;

/// <summary>Tells the store's badges whether the free pickup is available.</summary>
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

    /// <summary>False while the quests are off, since the store does not show the pickup then.</summary>
    public bool IsAvailable => _manager is { Config.DailyQuestsEnabled: true, IsDailyPickupAvailable: true };

    void Tell() => Events.Tell(Changed);
}
