namespace Spindrift.Framework;

/// <summary>Chance for what only decorates, be it seen or heard. How long somebody watches it must not change their next prize.</summary>
public sealed class IdleDice
{
    readonly SeededRandom _random = new(Time.Frame);

    static SeededRandom Random => Game.Shared<IdleDice>()._random;

    public static int Below(int count) => Random.Next(count);

    /// <summary>From 0 to 1.</summary>
    public static float Share() => (float)Random.NextDouble();
}
