namespace Spindrift.Meta;

/// <summary>Decides which parameters an offered upgrade raises. Used both by the offers of a run and by the perk shop.</summary>
public static class CardUpgrade
{
    const int BasePercent = 60, SinglePercent = 70;

    /// <summary>Chooses one parameter, or sometimes two of the base parameters.</summary>
    /// <param name="basics">The indices of the base parameters that can still be raised.</param>
    /// <param name="specials">The indices of the special parameters that can still be raised.</param>
    /// <param name="roll">Returns a random number from 0 up to, but not including, the given one.</param>
    public static (bool IsBase, int[] Indices) Choose(int[] basics, int[] specials, Func<int, int> roll)
    {
        var isBase = specials.Length == 0 || (basics.Length > 0 && roll(100) < BasePercent);
        var open = isBase ? basics : specials;
        if (open.Length == 0) return (isBase, []);
        var first = roll(open.Length);
        if (!isBase || open.Length == 1 || roll(100) < SinglePercent) return (isBase, [open[first]]);
        return (isBase, [open[first], open[(first + 1 + roll(open.Length - 1)) % open.Length]]);
    }

    /// <summary>Raises parameters and returns how many. Indices that the card no longer has, as in old saved offers, are skipped.</summary>
    public static int Raise(float[] parameters, int[] indices, float steps)
    {
        var raised = 0;
        foreach (var index in indices)
        {
            if (index < 0 || index >= parameters.Length) continue;
            parameters[index] += steps;
            raised++;
        }
        return raised;
    }
}
