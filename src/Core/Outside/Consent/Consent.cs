namespace Spindrift.Core;

/// <summary>What a player allows. Whatever lives outside of the game is handed this, and must keep to it.</summary>
[Flags]
public enum Consent
{
    None = 0,

    /// <summary>To keep ids on the device, by which it is recognised.</summary>
    Storage = 1,

    /// <summary>To choose ads by what the player does.</summary>
    PersonalAds = 2,

    /// <summary>To count which ads were seen, and which one has brought the player.</summary>
    AdMeasurement = 4,

    /// <summary>To record how the game is played.</summary>
    Analytics = 8,

    All = Storage | PersonalAds | AdMeasurement | Analytics,
}
