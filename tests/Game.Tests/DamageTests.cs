using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Level;
using Spindrift.PlayerData;

namespace Spindrift.Tests;

/// <summary>The whole game, when it is killed and when its files are not as it left them.</summary>
public class DamageTests
{
    [Fact]
    public void Killed_in_any_frame_of_a_run_the_game_starts_again_and_never_with_less()
    {
        var kills = new Kills();
        using (var game = TestGame.Start(new Devices { Storage = kills.Storage }))
        {
            new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad();
            kills.Play(game, 12);
            var run = LevelManager.Instance!;
            while (run.Rings.Length > run.CurrentRingID) run.HitFirstRing(1000, null);
            kills.Play(game, 1);
        }
        var (coins, level, won) = (0L, 0, int.MaxValue);
        kills.LookAtEach((files, frame) =>
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            Assert.True(new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad());
            var found = Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Coins);
            var reached = Resolver.Need<ILevelDataProvider>().CurrentLevelNumber;
            Assert.True(found >= coins && reached >= level);
            (coins, level, won) = (found, reached, reached > 0 ? Math.Min(won, frame) : won);
        });
        Assert.True(coins > 0);
        Assert.True(won < kills.Frame, "The won level was saved only when the game ended");
    }

    [Fact]
    public void Lists_with_something_else_in_place_of_a_record_cost_no_run_and_the_player_hears_of_it_once()
    {
        var files = new MemoryStorage();
        using (TestGame.Start(new Devices { Storage = files }))
        {
            Preferences.Set("GVDataUpgradable", """{"levels":[null]}""");
            Preferences.Set("GVDataGameable", """{"worlds":[7]}""");
        }
        for (var launch = 0; launch < 2; launch++)
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            if (launch == 0) game.Expect("is damaged and begins anew", times: 2);
            new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad();
            game.Step(2);
            var labels = game.Game.Root.AllBelow<Label>(inactive: false);
            Assert.Equal(1 - launch, labels.Count(label => label.Text == Localization.Get("save_begun_anew")));
            game.Play(12);
            LevelManager.Instance!.PrematureExit();
            Tools.RunEnd.Pass(() => game.Step());
        }
    }

    [Theory]
    [InlineData("texts/hud.tsv", null)]
    [InlineData("texts/hud.tsv", "")]
    [InlineData("texts/hud.tsv", "<html>\n")]
    [InlineData("texts/hud.tsv", "key\tEnglish\nhud_cut\tHal")]
    [InlineData("tuning/level.json", null)]
    [InlineData("tuning/upgrades.json", "{ \"damage\": ")]
    [InlineData("tuning/cards.json", "")]
    public void A_shipped_file_that_is_missing_or_damaged_is_named_in_one_line_and_the_game_goes_on(string file, string? content)
    {
        using var installed = new InstalledCopy();
        var path = Path.Combine(installed.Folder, file);
        if (content is null) File.Delete(path);
        else File.WriteAllText(path, content);

        using var game = installed.Start();
        game.Expect(Path.GetFileName(file), times: 1);
        Assert.True(new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad());
        LanguageService.SetLanguage(SystemLanguage.German);
        game.Play(12);
        Assert.True(LevelManager.Instance!.IsActive);
    }
}
