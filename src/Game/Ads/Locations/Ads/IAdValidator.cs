namespace Spindrift.Ads;

/// <summary>Judges whether a location may offer an ad.</summary>
public interface IAdValidator
{
    /// <summary>With whether the new status is valid. Also from one refusal to another.</summary>
    event Action<bool>? StatusChangedEvent;

    string Location { get; }

    AdValidationResult Status { get; }

    void ReValidate();

    /// <summary>The judgement, for people to read.</summary>
    string DebugLogValidation();
}

public enum AdValidationResult
{
    Valid = 0,

    /// <summary>No ad is loaded.</summary>
    ProviderNotReady = 1,

    /// <summary>A rule forbids it.</summary>
    UnknownNotValid = 2,

    /// <summary>A limiter forbids the ad, but not what may stand in for it.</summary>
    Limited = 3,
}
