/*
 * Checks that the side buttons of a full lobby can all be reached and that none lies over another
 * button. Each test starts its own game, brings the lobby into a state with many features,
 * compares the captions with a list that must at least be present, and hands over to TurnThrough.
 * That method pages through each column with its More button until each side button has been
 * shown, checking count, badge and overlap on each page.
 */
using Spindrift.Ads;
using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Tools;

namespace Spindrift.Tests;

public sealed class SideColumnTests
{
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1920, 1080)]
    public void In_a_full_lobby_every_button_comes_into_sight_and_none_covers_anything(int width, int height)
    {
        using var game = TestGame.Start(new Devices { Window = new QuietWindow { Width = width, Height = height } });
        Playthrough.Connected(new SpindriftApp { Scene = "lobby-full" }).BeginAndLoad();
        // Many rounds of Finish let the features put up their buttons before the captions are
        // read.
        for (var frame = 0; frame < 120; frame++) game.Finish();
        Assert.Superset(new HashSet<string> { "Pass", "Race", "Offer", "Special", "No ads", "Coins" }, Captions());
        TurnThrough(game);
        Assert.Equal(0, Garbage.Of(() => game.Step(3)));
    }

    [Fact]
    public void On_a_saturday_after_a_month_the_features_own_buttons_can_all_be_reached()
    {
        var (clock, files) = (new QuietClock(), new MemoryStorage());
        // The first game only writes a save: level, world progress and purchases. It has to be
        // disposed before the second one starts on the same storage with the clock moved on.
        using (TestGame.Start(new Devices { WallClock = clock, Storage = files }))
        {
            Playthrough.Connected(new SpindriftApp { Scene = "purchases" }).BeginAndLoad();
            OfferPlay.ReachLevel(25);
            Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL", 120, save: true);
        }
        clock.Begin = new(2026, 4, 4, 12, 0, 0, TimeSpan.Zero);
        using var game = TestGame.Start(new Devices { WallClock = clock, Storage = files });
        Playthrough.Connected(new SpindriftApp { Loaded = SeeBreak }).BeginAndLoad();
        for (var second = 0; second < 25; second++)
        {
            game.Finish();
            game.Step(20, 0.05f);
            // Popups that open by themselves are closed one per round, over about 25 s of play, so
            // that they do not stand between the test and the buttons.
            if (OpenPopups.Current.IsAnyOpen) BackKey.Press();
        }
        Assert.Superset(new HashSet<string> { "League", "Quests", "Chests", "Duel", "VIP", "Pass", "Race", "No ads", "Coins" },
            Captions());
        TurnThrough(game);

        // The buttons for ads wait for the player's first one.
        static void SeeBreak() =>
            AdAudience.Profile.AdvertisementModels.Add(AdAudience.NewRecord(AdPlacements.ShortBreak, AdAudience.Session));
    }

    static HashSet<string> Captions() => [.. Find.All<SideButton>().Select(static button => button.Text)];

    static void TurnThrough(TestGame game)
    {
        Rect[] home = [.. BarWindowController.Instance!.MainMenu.Object.AllBelow<Button>(inactive: false).Select(Area)];
        foreach (var column in Find.All<SideColumn>().ToArray())
        {
            var buttons = column.Object.AllBelow<SideButton>(inactive: false);
            // A column without buttons would throw here, so each one found needs at least one
            // active button.
            var (unseen, first) = (buttons.ToHashSet(), buttons[0]);
            do
            {
                SideButton[] shown = [.. buttons.Where(column.Shows)];
                Assert.Equal(Math.Min(3, buttons.Count), shown.Length);
                string[] hidden = [.. buttons.Except(shown).Select(static button => button.Notice).Where(static notice => notice != "")];
                // The badge on More sums up what is out of sight: empty without notices, a dot if
                // the hidden notices are all dots, otherwise "!". A dot and a number together give
                // "!".
                Assert.Equal(hidden.Length == 0 ? "" : Array.TrueForAll(hidden, static notice => notice == Badge.Dot) ? Badge.Dot : "!",
                    column.More.Object.Parent!.GetBelow<Badge>(inactive: true)!.Text);
                Rect[] areas = [.. shown.Select(Area), Area(column.More)];
                // Each area overlaps itself, so a single match means that it touches no other
                // button.
                Assert.All(areas, area => Assert.Single(areas.Concat(home), other => Overlap(area, other)));
                // Each page must bring something new, which also guarantees that the loop ends.
                Assert.True(unseen.RemoveWhere(shown.Contains) > 0);
                column.More.Click();
                game.Play(0.6f);
            }
            while (unseen.Count > 0);
            // After the last page, More has to lead back to the start.
            Assert.True(column.Shows(first));
        }
    }

    static Rect Area(Component part) => part.Object.Box!.OnScreen;

    /// <summary>
    /// The comparisons are strict, so buttons that merely share an edge do not overlap.
    /// </summary>
    static bool Overlap(Rect a, Rect b) => a.Min.X < b.Max.X && b.Min.X < a.Max.X && a.Min.Y < b.Max.Y && b.Min.Y < a.Max.Y;
}
