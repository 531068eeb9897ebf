using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class InLevelEconomyProjectionTests
{
    // Flat damage at first, so that smoothing tells how many levels were bought.
    static readonly float[] s_damage = [.. Enumerable.Repeat(1f, 12), .. Enumerable.Repeat(1024f, 11)];

    static InLevelEconomyProjection Economy(float damageCost, float incomeCost, double cash) =>
        new(s_damage, [damageCost], [2, 4], [incomeCost], persistentDamageLevel: 7, 0, cash, cashPerRing: 3, hitsPerSecond: 2.5f);

    [Fact]
    public void Parts_of_a_hit_are_carried_over()
    {
        var economy = Economy(damageCost: 5, incomeCost: 1000, cash: 5);
        economy.Advance(0.3f);
        Assert.Equal(1, economy.SmoothedDamageValue);       // three quarters of a hit
        economy.Advance(0.3f);
        Assert.Equal(2, economy.SmoothedDamageValue, 4);    // the first hit: one level bought
        economy.Advance(0.2f);
        Assert.Equal(2, economy.SmoothedDamageValue, 4);    // only 2 of 5 in cash, carrying nothing
        economy.RingBroken();
        economy.Advance(0.4f);
        Assert.Equal(4, economy.SmoothedDamageValue, 4);    // 2 + 3 for the ring
    }

    [Theory]
    [InlineData(5f, 4f, 5, 1)]      // the cheaper one, income, leaves nothing for damage
    [InlineData(5f, 5f, 5, 2)]      // damage on a tie
    [InlineData(5f, 4f, 14, 4)]     // income is at its end, the rest goes into damage
    public void Cash_goes_into_the_cheaper_upgrade(float damageCost, float incomeCost, double cash, double damage)
    {
        var economy = Economy(damageCost, incomeCost, cash);
        economy.Advance(0.4f);
        Assert.Equal(damage, economy.SmoothedDamageValue, 4);
    }

    [Fact]
    public void Tables_are_needed()
    {
        var error = Assert.Throws<ArgumentException>(() => new InLevelEconomyProjection([1], [], [1], [1], 0, 0, 0, 0, 1));
        Assert.Equal("InLevelEconomyProjection needs non-empty value and cost tables.", error.Message);
    }
}
