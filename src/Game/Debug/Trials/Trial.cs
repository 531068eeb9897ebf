using System.Globalization;
using System.Numerics;

namespace Spindrift.DebugTools;

/// <summary>What the components for experiments have in common. None of them stands in a scene that a player sees.</summary>
static class Trial
{
    sealed class Slot<T>
    {
        public T? Latest;
    }

    /// <summary>The one of its kind that woke last in the running game.</summary>
    public static ref T? Latest<T>() where T : Component => ref Game.Shared<Slot<T>>().Latest;

    public static bool Pressed(char letter) => Input.Typed.Contains(letter, StringComparison.OrdinalIgnoreCase);

    /// <summary>A zone reaches from its x to just below its y.</summary>
    public static bool Holds(this Vector2 zone, float size) => size >= zone.X && size < zone.Y;

    public static string Written(this float number, string pattern) => number.ToString(pattern, CultureInfo.InvariantCulture);
}
