using System.Globalization;

namespace Spindrift.Framework;

/// <summary>The formats of amounts in counters.</summary>
public enum CollectableDisplayTypes
{
    Default = 0,
    Short = 1,
}

/// <summary>
/// How counters change from one amount to the next: continuously, in steps of a fixed size, or in a fixed number of steps.
/// </summary>
public enum CollectableChangeStepTypes
{
    Default = 0,
    Step = 1,
    Part = 2,
}

public static class DQFormat
{
    /// <summary>Formats an amount as 9999, 12.3k, 456k or 7M, rounding down, with the decimal sign of the player's language.</summary>
    public static string CollectableFormat(long value) => value switch
    {
        < 10_000 => value.ToString(CultureInfo.InvariantCulture),
        < 100_000 => $"{value / 1000}{Numbers.Language.NumberDecimalSeparator}{value / 100 % 10}k",
        < 1_000_000 => string.Create(CultureInfo.InvariantCulture, $"{value / 1000}k"),
        _ => string.Create(CultureInfo.InvariantCulture, $"{value / 1_000_000}M"),
    };

    /// <summary>Rounds to the nearest multiple of the factor, halves away from 0. Returns 0 if the factor is 0.</summary>
    public static long RoundToStepNearest(long value, long factor) =>
        factor == 0 ? 0 : (long)Math.Round((decimal)value / factor, MidpointRounding.AwayFromZero) * factor;
}
