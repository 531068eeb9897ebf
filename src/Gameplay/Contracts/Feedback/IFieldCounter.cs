using System.Numerics;

namespace Spindrift.Gameplay;

/// <summary>A counter that flying currency can land on, once its object is entered in the <see cref="IRewardTargets"/>.</summary>
public interface IFieldCounter
{
    /// <summary>The code of the currency.</summary>
    string Key { get; }

    /// <summary>Where the next flying icon lands, in pixels from the window's lower left corner.</summary>
    Vector2 GetTargetPosition(string targetKey);

    /// <summary>
    /// Announces a flight: the seconds to the first arrival, and those that the count should take. A wait of 0 ends the flight.
    /// </summary>
    void SetParameters(float newCooldown, float newChangeTimer);

    /// <summary>Makes the counter swell for a moment, because an icon has arrived.</summary>
    void MakeVibration(float power);
}
