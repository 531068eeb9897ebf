namespace Spindrift.Ads;

/// <summary>Judges whether a location may offer an ad.</summary>
public interface IAdValidator
{
    /// <summary>Raised when the status changes, also from one refusal to another, with whether it is now valid.</summary>
    event Action<bool>? StatusChangedEvent;

    string Location { get; }

    AdValidationResult Status { get; }

    void ReValidate();

    /// <summary>Logs the decision in readable form and returns it.</summary>
    string DebugLogValidation();
}

public enum AdValidationResult
{
    Valid = 0,

    /// <summary>No ad is loaded for the location.</summary>
    ProviderNotReady = 1,

    /// <summary>A rule forbids the ad and anything in its place.</summary>
    UnknownNotValid = 2,

    /// <summary>A limit forbids the ad, but a ticket may still be used in its place.</summary>
    Limited = 3,
}
