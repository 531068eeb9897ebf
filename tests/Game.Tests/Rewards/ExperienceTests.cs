using Spindrift.Meta;
using static Spindrift.Tests.RewardRig;

namespace Spindrift.Tests;

public sealed class ExperienceTests
{
    static ExperienceController Experience => Resolver.Need<ExperienceController>();

    [Fact]
    public void Steps_fill_from_any_source_and_stay_reached_and_end_with_the_table()
    {
        using var game = InLobby();
        Experience.AddExperience(-5);
        Experience.AddExperience(99);
        Assert.False(Experience.IsLvlUpAvailable);
        TestShop.Give("exp", 151);
        game.Step();
        Assert.Equal((2, 250, 100), (Experience.NextAvailableLevel, Experience.LocalCount, Experience.NearestProgress));
        Experience.CurrentLvl = 1;
        Assert.Equal((150, 150, 250), (Experience.LocalCount, Experience.NearestProgress, Experience.NearestAcummulatedProgress));
        TestShop.Give("exp", -100);
        game.Step();
        Assert.Equal(2, Experience.NextAvailableLevel);

        Experience.AddExperience(1_000_000);
        Experience.CurrentLvl = Experience.Data.Length;
        Experience.GiveRewards();
        game.Play(1);
        Assert.Equal((null, 0, Experience.Data[^1].expLevel), (Top, TestShop.Has(Currency.Coins), Experience.NearestProgress));
        Assert.Equal("reward_exp_default", Experience.GetProduct("reward_exp_999").Name);
    }

    [Fact]
    public void The_lobby_offers_a_level_once_the_player_is_far_enough_and_lets_go_of_one_who_does_not_claim()
    {
        using var game = InLobby(loaded: static () => Experience.AddExperience(100));
        Uninvited.Welcome();
        game.Play(1);
        Assert.Null(Top);
        foreach (var level in LevelModelsCollection.Instance!.Levels.Take(2)) level.Complete();
        Resolver.Need<LobbyIdleScenario>().LookAgain();
        game.Until(static () => Top is ExperienceMainPopup && Claim != null);
        Top!.onCloseButton();
        game.Play(2);
        Assert.Equal((null, true), (Top, Experience.IsLvlUpAvailable));
    }

    [Fact]
    public void Killed_at_any_moment_of_a_claim_the_level_and_its_reward_come_together_and_once()
    {
        var kills = new Kills();
        using (var game = InLobby(kills.Storage))
        {
            Experience.AddExperience(100);
            Popups.Open<ExperienceMainPopup>();
            game.Until(static () => Claim != null);
            kills.Play(game, 1);
            var claim = Claim!;
            claim.Click();
            claim.Click();
            kills.Play(game, 2);
            Assert.IsType<RewardPopup>(Top).onCloseButton();
            kills.Play(game, 3);
            Assert.IsType<ExperienceMainPopup>(Top);
            Assert.Null(Claim);
        }
        HashSet<int> found = [];
        kills.LookAtEach((files, _) =>
        {
            using var game = InLobby(files);
            found.Add(Experience.CurrentLvl);
            Assert.Equal(150 * Experience.CurrentLvl, TestShop.Has(Currency.Coins));
            Experience.AddExperience(100 - (int)Experience.GlobalCount);
            Experience.GiveRewards();
            game.Until(static () => Experience.CurrentLvl > 0);
            game.Play(0.5f);
            Assert.Equal((1, 150), (Experience.CurrentLvl, TestShop.Has(Currency.Coins)));
        });
        Assert.Equal([0, 1], found.Order());
    }
}
