/*
 * Checks which content a level gets, from the rule of the player's focus group down to the rings
 * in the scene. The first test replaces the shipped rules and levels with small authored ones
 * whose ring strength tells which asset was used. The second keeps the shipped content and plays a
 * new player's first four levels from a save in group 2.
 */
using Spindrift.App;
using Spindrift.Level;
using Spindrift.Tools;

namespace Spindrift.Tests;

public class LevelContentTests
{
    [Theory]
    [InlineData("1", 1, 11)]            // listed for the default group
    [InlineData("1", 2, null)]          // has content, but is not listed
    [InlineData("1", 20, null)]         // listed, but has none
    [InlineData("2", 2, 22)]            // the group's own
    [InlineData("2", 3, 13)]
    [InlineData("2", 5, 13)]            // the cycle 2, 3 goes on
    [InlineData("2", 4, 22)]
    [InlineData("7", 9, 11)]            // no rule at all
    public void A_level_gets_its_rings_by_the_rule_of_the_players_group(string group, int number, int? hp)
    {
        using var game = TestGame.Start();
        var app = new SpindriftApp { Scene = InGameContext.Name, Loaded = Author };
        Assert.True(app.Connect<IFocusGroupProvider>(new Group(group)).BeginAndLoad());
        game.Until(static () => !S.DI<Level.LevelLoader>()!.IsBusy);
        var rings = LevelManager.Instance!.Rings;
        // Each authored asset has a single ring, so null means that none of them was used.
        Assert.Equal(hp, rings.Length == 1 ? (int)rings[0].BakedHP : null);

        void Author()
        {
            var collection = LevelModelsCollection.Instance!;
            // The default list has a space and a non-number on purpose; level 1 must still be
            // found in it. Group 2 repeats its two levels, so 4 gets the content of 2, and 5 that
            // of 3.
            collection.fgRules = [new() { cycle = false, cycleLevels = " 1, x, 20" }, new() { fg = "2", cycleLevels = "2,3" }];
            (collection.lastDefaultUniqueLevel, collection.pathPrefix) = (1, "Assets/Bundles/trial/");
            collection.Levels[..3].ForEach(level => (level.desc.rings, level.fgs) = (1, []));
            // Must follow the loop that empties fgs. Only level 2 gets a variant, which is why
            // group 2 sees 22 there and not 12.
            collection.Levels[1].fgs = [new() { fg = "2", desc = new() { rings = 1 } }];
            foreach (var (name, strength) in new[] { ("0001", 11), ("0002", 12), ("0003", 13), ("2/0002", 22) })
            {
                // The name is the last four characters, so "2/0002" is called "0002" while its
                // path keeps the group's folder.
                var link = new PathAndBundleNamePair(name[^4..], $"{collection.pathPrefix}{name}.asset", "ingame_assets");
                Bundled.Add(link, () => new LevelRingsModel { rings = [new() { hp = strength, scale = 4 }] });
            }
            // Completes the levels before the wanted one, which makes it the current level. For
            // number 1 the range is empty.
            collection.Levels[..(number - 1)].ForEach(level => level.Complete());
        }
    }

    [Fact]
    public void A_newcomer_of_group_2_wins_the_three_levels_that_were_made_by_hand_and_goes_on_with_one_made_to_measure()
    {
        var files = new MemoryStorage();
        int[] told;
        using (TestGame.Start(new Devices { Storage = files }))
        {
            var app = new SpindriftApp { Scene = Lobby.LobbyContext.Name };
            CustomBuildSettings.Instance.forcedFocusGroupId = 2;
            Assert.True(app.BeginAndLoad());
            var levels = LevelModelsCollection.Instance!.Levels[..3];
            told = [.. levels.Select(static level => level.Description!.rings)];
            Assert.Equal(told, levels.Select(static level => level.selector!.GetHandMade(level)?.rings.Count ?? 0));
        }
        // Starts from the files of the first game, which is closed by now, and so inherits its
        // group. The fixed seed keeps the play repeatable.
        using var career = new Career(Player.Sensible, seed: 1, files);
        // A lost or missing run counts as 0 rings and so fails against a level that promises some.
        Assert.All(told, rings => Assert.Equal(rings, career.Play() is { IsWon: true } run ? run.Rings : 0));
        Assert.InRange(career.Play()!.Rings, 24, 34);
    }

    sealed class Group(string id) : IFocusGroupProvider
    {
        public event Action<IFocusGroupProvider>? FocusGroupUpdated { add { } remove { } }

        public bool Initialized => true;

        public string FocusGroupId => id;
    }
}
