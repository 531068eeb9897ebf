using Spindrift.App;
using Spindrift.Level;
using Spindrift.Meta;
using static Spindrift.Tests.WorkshopPlay;

namespace Spindrift.Tests;

public sealed class WorkshopProgressTests
{
    [Theory]
    [InlineData(1, 1, 0, 0, 10, 0, 2, 50, 0)]
    [InlineData(7, 6, 1, 1, 20, 0, 2, 50, 0)]
    [InlineData(20, 20, 2, 2, 30, 2.5f, 3, 200, 0)]
    [InlineData(40, 40, 3, 3, 50, 2.5f, 3, 200, 5)]
    public void A_run_after_a_restart_has_all_that_the_prizes_gave_and_nothing_is_paid_again(
        int damage, int income, int balls, int trails, int limit, float critChance, float critFactor, int startCash, float coinsOfRing)
    {
        var files = new MemoryStorage();
        new WorkshopPlay(files, Player(damage, income, coins: 7)).Dispose();

        using var game = TestGame.Start(new Devices { Storage = files });
        new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad();
        game.UntilBallFlies();
        var cards = UpgradeOfferManager.Instance!;
        Assert.Equal((balls, trails, limit, 7), (cards.BallSlot, cards.TrailSlot, Progress.LevelLimit, Coins));
        Assert.Equal((critChance, critFactor, startCash, coinsOfRing),
            (GameManager.s_critChance, GameManager.s_critFactor, GameManager.s_startCash, GameManager.s_coinWave));
    }

    [Fact]
    public void The_shipped_track_can_be_bought_to_its_end_and_its_prizes_have_room()
    {
        using var play = new WorkshopPlay(invent: Player(0, 0, coins: 10_000_000));
        long won = 0;
        while (Progress.Buy(RunUpgrades.WorkshopDamage) || Progress.Buy(RunUpgrades.WorkshopIncome))
        {
            var before = Coins;
            Progress.Claim();
            won += Coins - before;
        }
        Assert.Equal((100, 16, 4, 16_000), (Progress.TotalLevel, Progress.PrizesReached, Progress.Rank, won));
        Assert.Null(Progress.Claim());
        Assert.All(Progress.Prizes.Zip(Progress.Prizes.Skip(1)), static pair => Assert.True(pair.Second.Level - pair.First.Level >= 3));
    }

    [Fact]
    public void A_prize_beyond_the_sixteenth_gives_nothing()
    {
        using var play = new WorkshopPlay(invent: Player(45, 45, coins: 0));
        var longer = new WorkshopProgress(new WorkshopTuning { prizeLevels = [.. WorkshopTuning.Current.prizeLevels, 85] });
        Assert.NotNull(longer.Claim());
        Assert.Equal((17, 4, 0), (longer.PrizesReached, longer.Rank, Coins));
    }
}
