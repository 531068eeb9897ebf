namespace Spindrift.Gameplay;

/// <summary>
/// Powers with whole exponents, by multiplication. The system's own function may differ in the last digit between machines, which would
/// change levels.
/// </summary>
static class WholePower
{
    public static double Of(double number, int exponent)
    {
        var result = 1.0;
        for (var left = exponent; left > 0; left >>= 1)
        {
            if ((left & 1) != 0) result *= number;
            number *= number;
        }
        return result;
    }
}
