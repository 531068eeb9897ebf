using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Short texts that rise from a place in the world, such as damage numbers.</summary>
public interface IFloatingTexts
{
    /// <param name="isCritical">Makes the text larger and tilted.</param>
    void SpawnParticle(Vector3 position, string message, Color color, bool isCritical = false);

    /// <summary>Shows a text that stays where it is.</summary>
    void Stand(Vector3 position, string message, Color color, bool isCritical);

    /// <summary>Removes all texts at once.</summary>
    void Clear();
}
