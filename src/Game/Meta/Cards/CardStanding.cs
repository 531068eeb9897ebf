namespace Spindrift.Meta;

/// <summary>The player's progress with a card. It is cheap to read in every frame.</summary>
/// <param name="Level">The stored level, from 0.</param>
/// <param name="Needed">The number of copies that the next level costs.</param>
public readonly record struct CardStanding(CardConfig Config, int Level, int Copies, int Needed)
{
    public bool CanUpgrade => Copies >= Needed;

    /// <summary>The progress to the next level, from 0 to 1.</summary>
    public float Share => Math.Clamp((float)Copies / Needed, 0, 1);

    public string CountText => FormattableString.Invariant($"{Copies}/{Needed}");
}
