namespace Spindrift.Core;

/// <summary>A simulated ad network that can fail on demand, for tests and the gallery.</summary>
public interface IFallibleAdNetwork : IAdNetwork
{
    /// <summary>The failure that is simulated from now on.</summary>
    AdFault Fault { get; set; }
}

/// <summary>Failures that happen with real ad networks.</summary>
public enum AdFault
{
    None,
    NoFill,
    Unreachable,
    DisplayFails,

    /// <summary>The ad is closed after a second, as if by the player.</summary>
    ClosedEarly,

    /// <summary>The reward comes half a second after the ad was closed.</summary>
    RewardLate,

    /// <summary>Showing an ad does nothing and reports nothing.</summary>
    Silence,
    OtherThread,
    AnswersTwice,
    Throws,

    /// <summary>The ad opens, and disappears without a report.</summary>
    Vanishes,

    /// <summary>The ad opens, and cannot be closed.</summary>
    Stays,
}
