namespace Spindrift.Core;

/// <summary>A stand-in that goes wrong on demand, for tests and the gallery.</summary>
public interface IFallibleAdNetwork : IAdNetwork
{
    /// <summary>What goes wrong from now on.</summary>
    AdFault Fault { get; set; }
}

/// <summary>The ways in which real networks go wrong.</summary>
public enum AdFault
{
    None,
    NoFill,
    Unreachable,
    DisplayFails,

    /// <summary>After a second, as by the player.</summary>
    ClosedEarly,

    /// <summary>Half a second after the close.</summary>
    RewardLate,

    /// <summary>A show does nothing, and says nothing.</summary>
    Silence,
    OtherThread,
    AnswersTwice,
    Throws,

    /// <summary>It opens, and goes without a word.</summary>
    Vanishes,

    /// <summary>It opens, and cannot be closed.</summary>
    Stays,
}
