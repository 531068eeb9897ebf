namespace Spindrift.Core;

/// <summary>What a player allows. Every outside service is given this, and must respect it.</summary>
[Flags]
public enum Consent
{
    None = 0,

    /// <summary>Storing ids on the device, by which it can be recognised.</summary>
    Storage = 1,

    /// <summary>Choosing ads by what the player does.</summary>
    PersonalAds = 2,

    /// <summary>Measuring which ads were seen, and which one has brought the player.</summary>
    AdMeasurement = 4,

    /// <summary>Recording how the game is played.</summary>
    Analytics = 8,

    All = Storage | PersonalAds | AdMeasurement | Analytics,
}
