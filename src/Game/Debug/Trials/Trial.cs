using System.Globalization;
using System.Numerics;

namespace Spindrift.DebugTools;

/// <summary>Shared helpers of the components for experiments. None of these is used in a scene that players see.</summary>
static class Trial
{
    sealed class Slot<T>
    {
        public T? Latest;
    }

    /// <summary>The instance of a type that woke last in the running game.</summary>
    public static ref T? Latest<T>() where T : Component => ref Game.Shared<Slot<T>>().Latest;

    public static bool Pressed(char letter) => Input.Typed.Contains(letter, StringComparison.OrdinalIgnoreCase);

    /// <summary>Whether a size lies in a zone, which reaches from X to just below Y.</summary>
    public static bool Holds(this Vector2 zone, float size) => size >= zone.X && size < zone.Y;

    public static string Written(this float number, string pattern) => number.ToString(pattern, CultureInfo.InvariantCulture);
}
