namespace Spindrift.Ads;

/// <summary>The rewarded ad of one location, for a button or a service to keep.</summary>
public interface IAd
{
    /// <summary>Perhaps: listeners read the properties again.</summary>
    event Action? AvailabilityChangedEvent;

    string Location { get; }

    /// <summary>The location may offer an ad now.</summary>
    bool IsAvailable { get; }

    bool AllowConfirmationPopup { get; }

    NotAvailableStrategy NotAvailableStrategy { get; }

    /// <summary>One can be shown now. A watch needs this right before it. It asks the network: not for every frame.</summary>
    bool GetReady();

    void ReValidate();

    /// <summary>One watch each time that the task is run. Only a finished one pays.</summary>
    /// <param name="addVisitModel">A finished watch counts as a visit too.</param>
    /// <param name="initiator">The button, for what flies to it.</param>
    CoroutineTask<AdShowResult> Watch(bool addVisitModel, SceneObject? initiator);

    string DebugLogValidation();
}

/// <summary>What a button does while its ad is not available.</summary>
public enum NotAvailableStrategy
{
    TurnOff = 0,
    ShowSkipits = 1,
}
