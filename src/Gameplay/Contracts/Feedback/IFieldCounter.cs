using System.Numerics;

namespace Spindrift.Gameplay;

/// <summary>A counter that flying currency heads for, once its object is entered in the <see cref="IRewardTargets"/>.</summary>
public interface IFieldCounter
{
    /// <summary>Code of the currency.</summary>
    string Key { get; }

    /// <summary>Where the next one lands, in pixels from the window's lower left corner.</summary>
    Vector2 GetTargetPosition(string targetKey);

    /// <summary>The first one arrives so many seconds from now, and the count should take so many. Without a wait: all is over.</summary>
    void SetParameters(float newCooldown, float newChangeTimer);

    /// <summary>Swells for a moment: one has arrived.</summary>
    void MakeVibration(float power);
}
