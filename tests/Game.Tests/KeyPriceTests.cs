/*
 * Tries out, scene by scene, each button that the keys could press, and fails if the player then
 * owns less of anything or the game closes. Press loads a gallery scene, waits for its buttons,
 * takes stock with Owned, taps one button and compares the stock second by second while Enter is
 * pressed. Then it loads the scene again for the next button, until none is left untried. The
 * scenes are divided among four nested classes, each of which is a test class of its own to xUnit.
 */
using Spindrift.App;
using Spindrift.LiveOps;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Outside;
using Spindrift.Shop;
using Spindrift.Tools;

namespace Spindrift.Tests;

/// <summary>
/// In no scene of the gallery do the keys take anything from the player: neither at the first press nor at those that follow.
/// </summary>
public static class KeyPriceTests
{
    /// <summary>
    /// Must match the nested classes below: a fifth share needs its own class with the number 4, or
    /// its scenes would not be tested.
    /// </summary>
    const int Shares = 4;

    /// <summary>Seconds until most scenes show what they are about, and until the slowest does.</summary>
    const int Opening = 5, LongOpening = 10;

    /// <summary>Seconds in which a press may lead into a run, and for which Enter is pressed afterwards.</summary>
    const int Leads = 8, GoesOn = 10;

    /// <summary>
    /// The index counts the tools as well, since both conditions are checked on the full list. A
    /// scene at index 6 falls to share 2, whether or not a tool stands before it.
    /// </summary>
    public static TheoryData<string> Share(int which) => [.. GalleryTests.Names().Where((name, i) => i % Shares == which && !IsTool(name))];

    /// <summary>The tools of developers may crash the game.</summary>
    static bool IsTool(string name) => name == "crash" || name.StartsWith("debug-", StringComparison.Ordinal);

    /// <summary>Presses each button that Enter would press if it were alone, looks where that leads, and then goes on with Enter.</summary>
    static void Press(string name)
    {
        using var game = TestGame.Start(new Devices { Sheet = GalleryTests.Sheet });
        Playthrough.Connected(new SpindriftApp { Scene = name }).BeginAndLoad();
        // One ticket of each mode lets a press spend it. Something the player has none of could
        // not be seen to fall.
        foreach (var ticket in (string[])[ModeTickets.Duel, ModeTickets.Infinite, ModeTickets.TimeAttack, ModeTickets.Dungeon])
            Resolver.Need<IGlobalVariables>().AddCurrency(ticket, 1, save: false);
        var (hand, pressed) = (new Hand(() => game.Step()), new HashSet<string>());
        while (true)
        {
            // Waits 5 s, and up to 10 s while there is still no button to try; one more second
            // follows. A scene whose first button appears in the seventh second is thus tapped
            // after 8 s.
            for (var i = 0; i < Opening || (i < LongOpening && Next() is null); i++) Play(game, 1);
            Play(game, 1);
            if (Next() is not { } next) return;
            // Name and stock are taken before the tap, as the button may be gone afterwards.
            var (what, before) = ($"{next}", Owned());
            // Remembered by path, because loading the scene again makes new objects. Marking it
            // before the tap makes sure that the outer loop ends.
            pressed.Add(next.Path);
            hand.Tap(next.At);
            for (var i = 0; i < Leads + GoesOn; i++)
            {
                Play(game, 1);
                Assert.False(game.Game.Devices.Window is QuietWindow { IsClosed: true }, $"{what} ends the game");
                var now = Owned();
                // Only what is counted both before and now is compared, so mana that vanishes with
                // its run is no loss. Gems going from 5 to 8 pass, from 5 to 4 they fail.
                var taken = before.Keys.Where(good => now.TryGetValue(good, out var left) && left < before[good]).ToList();
                Assert.True(taken.Count == 0, $"{what} takes {string.Join(", ", taken)}");
                // The first 8 rounds only watch where the tap leads; Enter is pressed in the 10
                // that follow, after each round's check.
                if (i >= Leads) hand.Press(Key.Enter);
            }
            game.Game.Scenes.Load(name);
        }

        Target? Next() => Eyes.Targets().Find(target => IsForKeys(target) && !pressed.Contains(target.Path));
    }

    /// <summary>
    /// A target counts if at least one of its click handlers has a weight above 0.
    /// </summary>
    static bool IsForKeys(Target target) => target.Object.Components.OfType<IClickHandler>().Any(static handler => handler.Weight > 0);

    static void Play(TestGame game, int seconds)
    {
        // A second is ten steps of 0.1 s.
        game.Step(10 * seconds, 0.1f);
        game.Finish();
    }

    /// <summary>
    /// Takes stock of all resources and of the free runs, exchanges and refreshes that a press
    /// could use up. Managers that a scene may lack are asked through Find, and their entries are
    /// left out when they are absent.
    /// </summary>
    static Dictionary<string, long> Owned()
    {
        var owned = Resolver.Need<BaseResourcesController>().Resources
            .ToDictionary(static good => good.Name, static good => good.ResourceUserData?.Value ?? 0);
        owned["free runs of Infinite"] = Resolver.Need<InfiniteManager>().Attempts.FreeLeft;
        owned["free runs of Time Attack"] = Resolver.Need<TimeAttackManager>().Attempts.FreeLeft;
        if (Resolver.Find<DungeonManager>() is { } staged) owned["free runs of the staged dungeon"] = staged.Entries.FreeLeft;
        if (Resolver.Find<DungeonMapManager>() is { } map) owned["free runs on the dungeon's map"] = map.Tickets.FreeLeft;
        if (Resolver.Find<DungeonMapManager>()?.CurrentRun is { } run) owned["mana"] = run.State.mana;
        if (Resolver.Find<DailyQuestsManager>() is { } quests) owned["free exchanges of a quest"] = quests.FreeRerollsRemaining;
        if (UpgradeOfferManager.Instance is { } offers) owned["free refreshes of the cards"] = offers.RefreshFreeCount;
        // Written as a good that can be lost: an ad that appears turns 1 into 0 and so counts as
        // taken.
        owned["peace from ads"] = Find.First<HouseAd>() is null ? 1 : 0;
        return owned;
    }

    public class First
    {
        [Theory]
        [MemberData(nameof(Share), 0, MemberType = typeof(KeyPriceTests))]
        public void Keys_press_nothing_that_costs_something(string name) => Press(name);
    }

    public class Second
    {
        [Theory]
        [MemberData(nameof(Share), 1, MemberType = typeof(KeyPriceTests))]
        public void Keys_press_nothing_that_costs_something(string name) => Press(name);
    }

    public class Third
    {
        [Theory]
        [MemberData(nameof(Share), 2, MemberType = typeof(KeyPriceTests))]
        public void Keys_press_nothing_that_costs_something(string name) => Press(name);
    }

    public class Fourth
    {
        [Theory]
        [MemberData(nameof(Share), 3, MemberType = typeof(KeyPriceTests))]
        public void Keys_press_nothing_that_costs_something(string name) => Press(name);
    }
}
