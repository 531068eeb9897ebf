using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Collectables that fly from where they were earned to their counter.</summary>
public interface IVFXSystem
{
    /// <summary>Through the registered game camera.</summary>
    Vector2 ConvertCoordinatesWorldToScreenPoint(Vector3 world);

    /// <summary>
    /// Lets so many collectables fly to the counter of the key, a currency code: one every <paramref name="step"/> seconds,
    /// each for <paramref name="flight"/> seconds. The counter stands still meanwhile.
    /// </summary>
    void PlayFromScreenPosition(VFXSystemSpaceMode space, string key, Vector2 start, int count, float flight, float step);

    void SetGameCamera(Camera camera);

    /// <summary>Holds the counter until the first arrival, so many seconds from now.</summary>
    void NotifyCollectableArrivalTiming(string key, float seconds);

    /// <summary>Holds the counter for at most so many seconds.</summary>
    void HoldCollectable(string key, float longest);
}

public enum VFXSystemSpaceMode
{
    SCREEN = 0,
    WORLD = 1,
}
