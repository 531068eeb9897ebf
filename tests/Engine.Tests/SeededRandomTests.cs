namespace Spindrift.Tests;

public class SeededRandomTests
{
    /// <summary>Players' levels hang on these numbers: they may never change.</summary>
    [Theory]
    [InlineData(0, 1559595546, 1755192844, 39485280, 0.6349733307189184, 74, -26)]
    [InlineData(1, 534011718, 237820880, 1623059226, 0.45840724066757005, 0, -41)]
    [InlineData(-5, 726643700, 610783965, 1514904069, 0.7521428804621766, 0, -1)]
    [InlineData(int.MinValue, 1559595546, 1755192844, 39485280, 0.6349733307189184, 74, -26)]
    public void A_seed_gives_the_same_numbers_forever(int seed, int first, int second, int later, double part, int below, int between)
    {
        var random = new SeededRandom(seed);
        Assert.Equal((first, second), (random.Next(), random.Next()));
        for (var i = 2; i < 1000; i++) random.Next();
        Assert.Equal((later, part, below, between), (random.Next(), random.NextDouble(), random.Next(100), random.Next(-50, 50)));
    }
}
