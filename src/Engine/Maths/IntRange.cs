namespace Spindrift.Engine;

/// <summary>A range of whole numbers, both ends included.</summary>
public readonly record struct IntRange(int Min, int Max)
{
    public static implicit operator IntRange((int Min, int Max) range) => new(range.Min, range.Max);
}
