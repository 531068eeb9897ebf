namespace Spindrift.Framework;

/// <summary>
/// Random numbers for decoration only, both visual and audible. They are separate so that watching it does not change the player's next
/// reward.
/// </summary>
public sealed class IdleDice
{
    readonly SeededRandom _random = new(Time.Frame);

    static SeededRandom Random => Game.Shared<IdleDice>()._random;

    public static int Below(int count) => Random.Next(count);

    /// <summary>A random number from 0 to 1.</summary>
    public static float Share() => (float)Random.NextDouble();
}
