namespace Spindrift.Engine;

/// <summary>Random numbers of the running game. See <see cref="SharedRandom"/>.</summary>
public static class Dice
{
    static SharedRandom Random => Game.Current.Random;

    /// <inheritdoc cref="SharedRandom.Range(float, float)"/>
    public static float Range(float from, float to) => Random.Range(from, to);

    /// <inheritdoc cref="SharedRandom.Range(int, int)"/>
    public static int Range(int from, int below) => Random.Range(from, below);

    public static bool Chance(float share) => Random.Chance(share);
}
