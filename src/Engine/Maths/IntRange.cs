namespace Spindrift.Engine;

/// <summary>Whole numbers between two of them, both included.</summary>
public readonly record struct IntRange(int Min, int Max)
{
    public static implicit operator IntRange((int Min, int Max) range) => new(range.Min, range.Max);
}
