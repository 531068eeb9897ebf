namespace Spindrift.Meta;

/// <summary>How far the player has come with a card. Cheap enough for a view to follow.</summary>
/// <param name="Level">The stored one, from 0.</param>
/// <param name="Needed">Copies that the next level costs.</param>
public readonly record struct CardStanding(CardConfig Config, int Level, int Copies, int Needed)
{
    public bool CanUpgrade => Copies >= Needed;

    /// <summary>Of the way to the next level, 0 to 1.</summary>
    public float Share => Math.Clamp((float)Copies / Needed, 0, 1);

    public string CountText => FormattableString.Invariant($"{Copies}/{Needed}");
}
