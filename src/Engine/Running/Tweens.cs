namespace Spindrift.Engine;

/// <summary>Steps the tweens of the running game.</summary>
static class Tweens
{
    internal static void Step(Clock clock) { }
}
