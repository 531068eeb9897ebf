using Spindrift.Modes;

namespace Spindrift.Tests;

public sealed class DungeonRuleTests
{
    [Fact]
    public void Settings_are_kept_in_bounds_and_a_difficulty_inherits_what_it_lacks()
    {
        using var game = TestGame.Start();
        var config = DungeonConfig.FromParameters(new GameParametersCollection(JSON.Parse("""
            { "dungeon": { "stageCount": 0, "gemPrices": [5, -3, "x"], "stageHpMultipliers": [],
                           "difficulties": [{ "id": "x" }, {}, {}, { "hpMultiplier": 9 }] } }
            """)));
        Assert.Equal((false, 2), (config.Enabled, config.StageCount));
        Assert.Equal([5, 0, 0], config.GemPrices);
        Assert.Equal([1, 4, 60, 150, 250], config.StageHpMultipliers);
        Assert.Equal(new("x", 0.15f, 0.7f, 0.6f, "Def"), config.GetDifficulty(-1));
        Assert.Equal(new("hard", 0.55f, 9, 0.9f, "Epic"), config.GetDifficulty(99));
    }

    [Fact]
    public void A_paid_entry_outlasts_the_day_and_points_last_for_their_week()
    {
        using var game = TestGame.Start();
        var progress = new DungeonProgress(prefs: null);
        var saturday = new DateTime(2026, 1, 3, 7, 0, 0, DateTimeKind.Utc);
        progress.CheckPeriodReset(saturday.AddSeconds(-1));
        progress.RecordWin(2);
        progress.RecordWin(-3);
        progress.MarkPaid("gems");
        progress.CheckPeriodReset(saturday);
        Assert.Equal((0, 2, "gems"), (progress.GemEntries, progress.WeekPoints, progress.ConsumeEntry(0)));
        progress.CheckPeriodReset(saturday.AddDays(1));
        Assert.Equal((0, 2), (progress.WeekPoints, progress.Wins));
    }

    [Theory]
    [InlineData("Russian", "Подземелье 2/5")]
    [InlineData("German", "Dungeon 2/5")]
    public void Without_loaded_texts_the_built_in_ones_answer(string language, string text)
    {
        using var game = TestGame.Start();
        Localization.language = language;
        Assert.Equal((text, "dng_nothing"), (DungeonText.Get("dng_hud", 2, 5), DungeonText.Get("dng_nothing")));
    }

    [Theory]
    [InlineData(59.5f, "1:00")]
    [InlineData(58.5f, "0:58")]
    [InlineData(-3, "0:00")]
    [InlineData(3600, "60:00")]
    public void A_duration_is_minutes_and_seconds(float seconds, string text) => Assert.Equal(text, DungeonText.Duration(seconds));

    [Fact]
    public void Russian_words_follow_their_number() => Assert.Equal(
        "c a b b c c c a b c",
        string.Join(' ', ((int[])[0, 1, 2, 4, 5, 11, 14, 21, 22, 112]).Select(static n => DungeonPrototype.Plural(n, "a", "b", "c"))));

    [Fact]
    public void The_sketch_of_the_map_is_played_by_presses_and_leaves_the_players_goods_alone()
    {
        using var player = new Delver();
        player.Game.Game.Scenes.Load("sketch");
        Press("DungeonButton", "StartButton", "OkButton", "StartStageButton");
        var sketch = Find.First<DungeonPrototype>()!;
        player.Until(() => sketch.Shown == "Shop");
        Assert.Equal((0, 22), (sketch.Tickets, sketch.Mana));
        Press("RefreshButton", "RefreshButton", "AdButton");
        player.Until(() => sketch.Mana == 22 - 5 - 8 + 8);
        while (sketch.Shown == "Shop")
        {
            player.Step();
            player.Tap("PriceButton");
            Press("SkipButton", "StartStageButton", "DebugWin");
        }
        Assert.NotEmpty(sketch.OwnedPerks);
        Press("OpenChestButton", "Anywhere", "DungeonButton", "StartButton", "BuyOneButton", "AdButton");
        player.Until(() => sketch.Tickets == 2);
        Assert.Equal((15, 0), (sketch.Gems, DungeonMapTickets.Balance));

        void Press(params string[] names)
        {
            foreach (var name in names) player.Until(() => player.Tap(name));
        }
    }
}
