namespace Spindrift.Meta;

/// <summary>What an offered upgrade raises: the same rule for the offers of a run and for the perk shop.</summary>
public static class CardUpgrade
{
    const int BasePercent = 60, SinglePercent = 70;

    /// <summary>Chooses one parameter, or now and then two of the base ones.</summary>
    /// <param name="roll">Answers with a number from 0 to below the given one.</param>
    public static (bool IsBase, int[] Indices) Choose(int baseCount, int specialCount, Func<int, int> roll)
    {
        var isBase = specialCount == 0 || (baseCount > 0 && roll(100) < BasePercent);
        var count = isBase ? baseCount : specialCount;
        if (count == 0) return (isBase, []);
        var first = roll(count);
        if (!isBase || count == 1 || roll(100) < SinglePercent) return (isBase, [first]);
        return (isBase, [first, (first + 1 + roll(count - 1)) % count]);
    }

    /// <summary>Answers with how many parameters were raised. Stored offers may name some that the card no longer has.</summary>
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
