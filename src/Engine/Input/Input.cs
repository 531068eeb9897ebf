using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Touches and keys of this frame.</summary>
public static class Input
{
    static IInput Device => Game.Current.Devices.Input;

    public static IReadOnlyList<Touch> Touches => Device.Touches;

    /// <summary>Where finger 0 or the mouse is, in pixels from the lower left corner.</summary>
    public static Vector2 Pointer => Device.Pointer;

    /// <summary>Wheel steps of this frame, positive away from the player.</summary>
    public static float Wheel => Device.Wheel;

    /// <summary>Characters typed in this frame.</summary>
    public static string Typed => Device.Typed;

    public static bool WasPressed(Key key) => Device.WasPressed(key);
}
