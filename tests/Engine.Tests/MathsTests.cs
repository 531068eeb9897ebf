using System.Numerics;

namespace Spindrift.Tests;

public class MathsTests
{
    [Fact]
    public void Shared_dice_reach_both_ends_evenly_and_repeat_when_seeded()
    {
        using var game = TestGame.Start(seed: 3);
        var counts = new int[6];
        for (var i = 0; i < 60_000; i++) counts[Dice.Range(-3, 3) + 3]++;
        Assert.All(counts, n => Assert.InRange(n, 9_500, 10_500));
        Assert.InRange(Enumerable.Range(0, 10_000).Count(_ => Dice.Chance(0.2f)), 1_850, 2_150);
        Assert.All(Enumerable.Range(0, 1000), _ => Assert.InRange(Dice.Range(-2f, 5f), -2, 5));
        Assert.Equal(4, Dice.Range(4, 4));
        Assert.InRange(Enumerable.Range(0, 1000).Count(_ => Dice.Range(int.MinValue, int.MaxValue) < 0), 400, 600);

        game.Game.Random.Reseed(9);
        var first = Enumerable.Range(0, 5).Select(_ => Dice.Range(0f, 1f)).ToList();
        game.Game.Random.Reseed(9);
        Assert.Equal(first, Enumerable.Range(0, 5).Select(_ => Dice.Range(0f, 1f)));
    }

    [Theory]
    [InlineData(0, 0, 30)]
    [InlineData(0, 180, 0)]
    [InlineData(350, 20, 300)]
    [InlineData(90, 0, 40)]
    [InlineData(270, 10, 20)]
    public void Angles_read_back_as_the_same_rotation_between_0_and_360(float x, float y, float z)
    {
        var rotation = Turn.FromAngles(new(x, y, z));
        var angles = Turn.ToAngles(rotation);
        Assert.All([angles.X, angles.Y, angles.Z], a => Assert.InRange(a, 0, 359.9999f));
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(rotation, Turn.FromAngles(angles))), 0.0001f);
        if (x is 90 or 270) return;
        Assert.Equal(0, (new Vector3(x, y, z) - angles).Length(), 0.01f);
    }

    [Fact]
    public void Colours_survive_the_way_through_hue_and_hex()
    {
        var dice = new Random(1);
        for (var i = 0; i < 200; i++)
        {
            var color = new Color(dice.Next(256) / 255f, dice.Next(256) / 255f, dice.Next(256) / 255f);
            var (hue, saturation, value) = color.ToHsv();
            Assert.Equal(color.ToHex(), Color.Hsv(hue - 2, saturation, value).ToHex());
            Assert.Equal(color, Color.Hex($"#{color.ToHex()}"));
        }
        Assert.False(Color.TryHex("#12345G", out _));
    }
}
