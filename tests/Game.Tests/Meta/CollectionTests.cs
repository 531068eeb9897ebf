/*
 * Plays the Cards tab of the real lobby by touch and compares what can be read there with the
 * tuning, the deck and the storage. CardsTab loads the scene, sets copies and taps. Each tap also
 * plays some time, so that windows can open or close before the next check. The deck and the card
 * shop are tested in the "cards-deck" scene, the rest in the lobby itself. Texts count levels from
 * 1, the stored values from 0.
 */
using System.Numerics;
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.Tests;

public sealed class CollectionTests
{
    /// <summary>
    /// The first level costs 3 copies, so 2 fill the bar to two thirds, and 7 must not push it
    /// beyond 1.
    /// </summary>
    [Theory]
    [InlineData(2, false, 2 / 3f)]
    [InlineData(3, true, 1)]
    [InlineData(7, true, 1)]
    public void Tab_card_and_window_agree_on_whether_the_copies_are_enough(int copies, bool isEnough, float bar)
    {
        using var tab = new CardsTab();
        tab.Own("Power", copies);
        Assert.Equal(isEnough, tab.Tab.Notice != "");

        tab.Tap(tab.Tab);
        var card = tab.Page.CardOf("Power")!;
        Assert.Equal(($"1|Power|{copies}/3", isEnough), (tab.Texts(card), card.CanUpgrade));
        Assert.Equal(bar, card.Object.GetBelow<BarFace>(inactive: false)!.Value);

        tab.Tap(card);
        Assert.Equal(isEnough, tab.Window.UpgradeButton.IsUsable);
        var damage = CardsTuning.Current.cards["Power"].figures["Damage"];
        // A level is worth a quarter of an upgrade, so the window promises the value plus upgrade
        // / 4.
        var (now, next) = (Numbers.Percent(damage.value), Numbers.Percent(damage.value + damage.upgrade / 4));
        // With too few copies the window leaves out the next value and goes straight on to the
        // special parameter.
        Assert.Contains(isEnough ? $"Damage|{now}|{next}|Unlocks" : $"Damage|{now}|Unlocks", tab.Texts(tab.Window));
    }

    [Fact]
    public void A_card_that_was_levelled_up_comes_into_the_next_run_with_its_level()
    {
        using var tab = new CardsTab();
        tab.Own("Power", 3);
        tab.Tap(tab.Tab);
        tab.Tap(tab.Page.CardOf("Power"));
        tab.Tap(tab.Window.UpgradeButton);
        // The 3 copies are used up, and the next level asks for 5.
        Assert.Contains("Level 2|<sprite=2> 0/5", tab.Texts(tab.Window));

        tab.Tap(tab.Window.CloseButton);
        Assert.Equal((false, "2|Power|0/5", ""), (tab.Window.isVisible, tab.Texts(tab.Page.CardOf("Power")!), tab.Tab.Notice));

        Resolver.Need<IInGameEntry>().EnterInGame("-1");
        tab.Game.UntilBallFlies();
        // The "Level 2" of the window is cardLevel 1 in the run.
        Assert.Equal(1, UpgradeOfferManager.Instance!.GetOfferCardBoosts()!.Single(static c => c.cardConfig.cardName == "Power").cardLevel);
    }

    [Fact]
    public void However_often_it_is_pressed_and_wherever_the_game_is_killed_a_level_is_paid_exactly_once()
    {
        var kills = new Kills();
        MemoryStorage soonAfter;
        using (var tab = new CardsTab(kills: kills))
        {
            tab.Own("Bomb", 4);
            tab.Tap(tab.Tab);
            tab.Tap(tab.Page.CardOf("Bomb"));
            tab.Window.UpgradeButton.Click();
            // The second press comes with no time played in between. 4 copies less one price of 3
            // must leave 1.
            tab.Window.UpgradeButton.Click();
            tab.Play(0.2f);
            // Copied a moment after the press, while the tab is still open, so the payment must
            // not wait for the window or the end of the game.
            soonAfter = kills.Storage.Files.Copy();
        }
        Assert.Equal((1, 1), Stored(soonAfter));
        var seen = new List<(int, int)>();
        kills.LookAtEach((files, _) => seen.Add(Stored(files)));
        // Distinct keeps the order in which states were first seen: nothing, four copies, then
        // level and price together. A half-paid state such as (0, 1) or (1, 4) would show up as a
        // further entry.
        Assert.Equal([(0, 0), (0, 4), (1, 1)], seen.Distinct());
    }

    [Fact]
    public void The_page_shows_owned_cards_only_and_follows_what_a_chest_adds()
    {
        using var tab = new CardsTab();
        // Asking for 0 takes away whatever copies the card began with.
        tab.Own("Ray", 0);
        tab.Tap(tab.Tab);
        Assert.Null(tab.Page.CardOf("Ray"));
        Assert.Empty(tab.Page.Slots);
        Assert.Null(Find.First<CardShop>());

        // The page is open and is not opened again, so it has to notice the new card by itself.
        tab.Own("Ray", 1);
        Assert.Equal("1|Ray|1/3", tab.Texts(tab.Page.CardOf("Ray")!));

        tab.Own("Power", 3);
        // A second of play lets the page take in the change, so that the measurement below covers
        // a page at rest.
        tab.Play(1);
        Assert.Equal(0, Garbage.Of(() => tab.Game.Step(30)));
    }

    [Fact]
    public void A_special_parameter_opens_at_its_level_and_the_window_forgets_the_card_before()
    {
        using var tab = new CardsTab();
        tab.Own("Power", 1000);
        tab.Own("Slow", 1);
        tab.Tap(tab.Tab);
        tab.Tap(tab.Page.CardOf("Power"));
        var special = (SpecialFigureTuning)CardsTuning.Current.cards["Power"].figures["Critical damage"];
        // Counts as the window does. A parameter that opens at level 3 would take two presses, at
        // levels 1 and 2, each showing the hint beforehand.
        for (var level = 1; level < special.fromLevel; level++)
        {
            Assert.Contains($"Unlocks at level {special.fromLevel}", tab.Texts(tab.Window));
            tab.Tap(tab.Window.UpgradeButton, thenPlay: 0.1f);
        }
        Assert.Contains($"Critical damage: <color=#FFDB00>{Numbers.Percent(special.value)}</color>", tab.Texts(tab.Window));

        // A touch at the left edge of the screen, outside the window, closes it.
        tab.Tap(new Vector2(3, Screen.Height / 2f));
        Assert.False(tab.Window.isVisible);
        tab.Tap(tab.Page.CardOf("Slow"));
        // The pattern is anchored at both ends, so any text left over from "Power" before or after
        // would break the match.
        Assert.Matches(@"^Slow\|Level 1\|.*\|Weak spot\|[\d.]+%\|Upgrade$", tab.Texts(tab.Window));
    }

    [Fact]
    public void Cards_go_into_the_deck_out_of_it_and_in_place_of_another()
    {
        using var tab = new CardsTab("cards-deck");
        // The deck begins with six cards, so the last slot is empty, and touching it starts the
        // tutorial that picking a card and "Use" then finish.
        tab.Tap(tab.Page.Slots[7]);
        Assert.True(tab.Page.TutorialActivated);
        tab.Tap(tab.Page.CardOf("Ray"));
        Assert.Equal((false, true), (tab.Page.TutorialActivated, tab.Cards.SelectedCardTutorial));
        tab.Tap("Use");
        Assert.False(tab.Cards.SelectedCardTutorial);
        Use("Bomb");
        Assert.Equal("Saw, Chain Lightning, Burn, Frost, Power, Income, Ray, Bomb", Deck());

        // The deck is full now, so "Use" waits for a slot to be chosen, and "Cancel" must leave
        // the deck as it was.
        Use("Slow");
        tab.Tap("Cancel");
        // The choice is still open after a visit to another tab, and the tap on slot 1 then puts
        // "Bounce" in place of "Chain Lightning".
        Use("Bounce");
        tab.Tap(BarController.Instance![LobbyTab.Home]);
        tab.Tap(tab.Tab);
        tab.Tap(tab.Page.Slots[1]);
        Assert.Equal("Saw, Bounce, Burn, Frost, Power, Income, Ray, Bomb", Deck());

        // A card that is in the deck offers "Remove" instead of "Use".
        tab.Tap(tab.Page.CardOf("Saw"));
        Assert.Null(tab.Button("Use"));
        tab.Tap("Remove");
        Assert.Equal("Bounce, Burn, Frost, Power, Income, Ray, Bomb", Deck());
        // The cards behind the gap move up, which leaves the last slot empty.
        Assert.Equal(("2|Bounce|4/5", ""), (tab.Texts(tab.Page.Slots[0]), tab.Texts(tab.Page.Slots[7])));

        void Use(string name)
        {
            tab.Tap(tab.Page.CardOf(name));
            tab.Tap("Use");
        }

        string Deck() => string.Join(", ", tab.Cards.GetPocketCardConfigs().Select(static card => card.cardName));
    }

    /// <summary>
    /// A card costs 20 gems, and ten are sold together or not at all: 199 gems buy none, not nine.
    /// </summary>
    [Theory]
    [InlineData(19, 1, 0)]
    [InlineData(20, 1, 1)]
    [InlineData(199, 10, 0)]
    [InlineData(200, 10, 10)]
    public void Gems_buy_cards_while_there_are_enough(int gems, int asked, int given)
    {
        using var tab = new CardsTab("cards-deck");
        var purse = Resolver.Need<IGlobalVariables>();
        purse.SetCurrency(Currency.Gems, gems);
        tab.Play(0.1f);
        var (button, before) = (tab.Button($"{asked} card")!, StoredCopies());
        Assert.Equal(given > 0, button.IsUsable);

        // Click reaches the button even when it is not usable, so the cases with too few gems
        // prove that a press takes and gives nothing.
        button.Click();
        tab.Play(4);
        Assert.Equal(gems - 20 * given, purse.GetCurrency(Currency.Gems));
        // Each card brings 4 to 9 copies, so ten bring 40 to 90.
        Assert.InRange(StoredCopies() - before, 4 * given, 9 * given);
        Assert.Equal(given, Find.All<PowerupsCard>().Count(static card => card.Object.Get<CanvasGroup>()!.Alpha == 1));

        tab.Tap(new Vector2(3, Screen.Height / 2f));
        Assert.Null(OpenPopups.Current.TopWindow);

        // Reads the stored numbers, not those in memory, so a purchase that was not saved would
        // not count.
        int StoredCopies() => tab.Cards.configCards.Sum(static card => Preferences.GetInt("crd_" + card.cardName, 0));
    }

    /// <summary>
    /// Starts a new game on the given files and reads what the collection makes of them. The
    /// callers use it after their own tab is disposed.
    /// </summary>
    static (int Level, int Copies) Stored(MemoryStorage files)
    {
        using var game = TestGame.Start(new Devices { Storage = files });
        Assert.True(new SpindriftApp { Scene = LobbyContext.Name }.BeginAndLoad());
        // Card 5 is "Bomb", so the number depends on the order of the configured cards.
        var bomb = CardsManager.Instance!.Standing(5);
        return (bomb.Level, bomb.Copies);
    }
}
