namespace Spindrift.Ads;

/// <summary>The rewarded ad of one location. Buttons and services may keep it.</summary>
public interface IAd
{
    /// <summary>Raised when the availability may have changed. Listeners read the properties again.</summary>
    event Action? AvailabilityChangedEvent;

    string Location { get; }

    /// <summary>Whether the location may offer an ad now.</summary>
    bool IsAvailable { get; }

    bool AllowConfirmationPopup { get; }

    NotAvailableStrategy NotAvailableStrategy { get; }

    /// <summary>Whether an ad can be shown right now. Call it just before each watch, not in every frame: it asks the network.</summary>
    bool GetReady();

    void ReValidate();

    /// <summary>Returns a task that shows one ad each time it is run. Only a finished ad earns the reward.</summary>
    /// <param name="addVisitModel">Whether a finished watch also counts as a visit.</param>
    /// <param name="initiator">The pressed button, to which a ticket may fly.</param>
    CoroutineTask<AdShowResult> Watch(bool addVisitModel, SceneObject? initiator);

    string DebugLogValidation();
}

/// <summary>What a button does while its ad is not available.</summary>
public enum NotAvailableStrategy
{
    TurnOff = 0,
    ShowSkipits = 1,
}
