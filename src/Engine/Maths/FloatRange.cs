namespace Spindrift.Engine;

/// <summary>A number, or anything between two of them.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static implicit operator FloatRange((float Min, float Max) range) => new(range.Min, range.Max);

    /// <summary>The number at a share of the way from one to the other.</summary>
    public float At(float share) => Min + (Max - Min) * share;

    public float Draw() => Min == Max ? Min : Dice.Range(Min, Max);
}
