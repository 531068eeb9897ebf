namespace Spindrift.Framework;

/// <summary>Sounds have dice of their own: what is heard must not change which levels and prizes come.</summary>
sealed class SoundDice
{
    readonly SeededRandom _random = new(DateTimeProvider.Now.Millisecond);

    internal static int Below(int count) => Game.Shared<SoundDice>()._random.Next(count);
}
