namespace Spindrift.Engine;

/// <summary>A range from which a number is taken; a single number is a range too.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static implicit operator FloatRange((float Min, float Max) range) => new(range.Min, range.Max);

    /// <summary>The number at a share of the way from the lowest to the highest.</summary>
    public float At(float share) => Min + (Max - Min) * share;

    public float Draw() => Min == Max ? Min : Dice.Range(Min, Max);
}
