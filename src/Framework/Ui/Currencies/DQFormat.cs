using System.Globalization;

namespace Spindrift.Framework;

/// <summary>How counters write an amount.</summary>
public enum CollectableDisplayTypes
{
    Default = 0,
    Short = 1,
}

/// <summary>How counters get from one amount to the next: evenly, in steps of one size, or in so many parts.</summary>
public enum CollectableChangeStepTypes
{
    Default = 0,
    Step = 1,
    Part = 2,
}

public static class DQFormat
{
    /// <summary>9999, 12.3k, 456k, 7M: what is left out is cut, not rounded.</summary>
    public static string CollectableFormat(long value) => value switch
    {
        < 10_000 => value.ToString(CultureInfo.InvariantCulture),
        < 100_000 => string.Create(CultureInfo.InvariantCulture, $"{value / 1000}.{value / 100 % 10}k"),
        < 1_000_000 => string.Create(CultureInfo.InvariantCulture, $"{value / 1000}k"),
        _ => string.Create(CultureInfo.InvariantCulture, $"{value / 1_000_000}M"),
    };

    /// <summary>The nearest multiple of the factor, halves away from 0; 0 without a factor.</summary>
    public static long RoundToStepNearest(long value, long factor) =>
        factor == 0 ? 0 : (long)Math.Round((decimal)value / factor, MidpointRounding.AwayFromZero) * factor;
}
