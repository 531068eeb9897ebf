namespace Spindrift.Tests;

public class LevelModelTests
{
    [Fact]
    public void The_best_attempt_counts_and_the_players_level_is_the_first_that_is_not_completed()
    {
        using var home = new Household();
        var (first, changes) = (home.Levels.GetLevel(-1), 0);
        home.Levels.LevelChangedEvent += () => changes++;
        first.TryToComplete(5, 8);
        Assert.Equal(62, first.ProgressPercent);
        first.TryToComplete(7, 8);
        first.TryToComplete(1, 8);
        Assert.Equal((88, 7), (first.ProgressPercent, first.BestRingsBroken(8)));

        home.Levels.GetLevelByNumber(2)!.Complete();
        Assert.Equal(1, home.Levels.GetUserLevel());
        first.TryToComplete(8, 8);
        first.Complete();
        Assert.Equal((3, 28, 2), (home.Levels.GetUserLevel(), home.Levels.GetAmountAvailableLevels(), changes));

        foreach (var level in home.Levels.Levels) level.Complete();
        Assert.Equal((31, null, "stub"), (home.Levels.GetUserLevel(), home.Levels.GetLastAvailableLevel(), home.Levels.GetLevel(-1).Name));
    }

    [Theory]
    [InlineData("1", 1, "0001")]            // listed for the default group
    [InlineData("1", 2, null)]              // has content, but is not listed
    [InlineData("1", 20, null)]
    [InlineData("2", 2, "2/0002")]          // the group's own, whatever its rule
    [InlineData("2", 3, "0003")]
    [InlineData("2", 5, "0003")]            // the cycle 2, 3 goes on
    [InlineData("2", 4, "2/0002")]
    [InlineData("7", 9, "0001")]            // no rule at all
    public void A_level_gets_its_rings_by_the_rule_of_the_players_group(string group, int number, string? asset)
    {
        using var home = new Household(before: _ => { });
        CustomBuildSettings.Instance.defaultFocusGroupId = 1;
        var collection = LevelModelsCollection.Instance!;
        collection.levels = [.. Enumerable.Range(1, 3).Select(n => new LevelModel(n) { desc = new() { rings = 4 } })];
        collection.levels[1].fgs = [new() { fg = "2", desc = new() { rings = 6 } }];
        collection.fgRules = [new() { cycle = false, cycleLevels = " 1, x, 20" }, new() { fg = "2", cycleLevels = "2,3" }];
        (collection.lastDefaultUniqueLevel, collection.adaptiveGenerationConfig) = (1, new LevelGenerationBalanceConfig());
        foreach (var name in new[] { "0001", "0002", "0003", "2/0002" })
        {
            Bundled.Add(new PathAndBundleNamePair(name[^4..], $"Assets/Bundles/levels/{name}.asset", Bundled.InGame),
                () => new LevelRingsModel { name = name });
        }
        Assert.True(home.Load());
        //GENERATOR
        var level = home.Levels.GetLevelByNumber(number)!;
        var content = new FGVariantsProvider(home.Entities, new Group(group), generator).GetContent(level);
        while (content.MoveNext()) home.Game.Finish();
        Assert.Equal(asset is null, content.Result!.WasGenerated);
        if (asset is null) Assert.NotEmpty(content.Result.Model!.rings);
        else Assert.Equal((asset, asset[^1] - '0'), (content.Result.Model!.name, content.Result.SourceLevelNumber));
    }

    sealed class Group(string id) : IFocusGroupProvider
    {
        public event Action? FocusGroupUpdated { add { } remove { } }

        public bool Initialized => true;

        public string FocusGroupId => id;
    }
}
