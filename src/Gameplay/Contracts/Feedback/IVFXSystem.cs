using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Lets collected currency fly from where it was earned to its counter.</summary>
public interface IVFXSystem
{
    /// <summary>Converts a place in the world to one on the screen, as seen by the registered game camera.</summary>
    Vector2 ConvertCoordinatesWorldToScreenPoint(Vector3 world);

    /// <summary>
    /// Lets icons fly to the counter of a currency: one every <paramref name="step"/> seconds, each for <paramref name="flight"/> seconds.
    /// The counter stands still until they arrive. The key is the currency's code.
    /// </summary>
    void PlayFromScreenPosition(VFXSystemSpaceMode space, string key, Vector2 start, int count, float flight, float step);

    /// <summary>Removes the icons of a currency that are still flying. Its counter shows the amount at once.</summary>
    void Discard(string key);

    void SetGameCamera(Camera camera);

    /// <summary>Holds the counter until the first icon arrives, after the given number of seconds.</summary>
    void NotifyCollectableArrivalTiming(string key, float seconds);

    /// <summary>Holds the counter for at most the given number of seconds.</summary>
    void HoldCollectable(string key, float longest);
}

public enum VFXSystemSpaceMode
{
    SCREEN = 0,
    WORLD = 1,
}
