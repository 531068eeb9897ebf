/*
 * Checks how a panel hides, shows, holds and replaces its items. The constructor puts the panel
 * under test in a full-size canvas and records its two events in _heard, and Add places an item on
 * it. The test class itself plays two roles: it is a holder that stays busy until a test clears
 * IsBusy, and an accent that reports to _heard. Seen lets the slides finish before it lists the
 * visible items, so every call to it moves the game on.
 */
using System.Numerics;
using Spindrift.Dormant;
using static Spindrift.Framework.PanelItemLocation;

namespace Spindrift.Tests;

public sealed class PanelItemTests : IDisposable, IHoldProvider, IUIAccent
{
    readonly TestGame _game = TestGame.Start();
    readonly UIPanelItemsController _panel = new();
    readonly List<string> _heard = [];

    public PanelItemTests()
    {
        // The resolver is static, so a new one replaces whatever an earlier test left, before the
        // panel joins the game.
        Resolver.D = new DIResolver();
        _game.Add(new Canvas().In(Box.Fill()).With(_panel));
        _panel.LobbyItemsHidden += () => _heard.Add("hidden");
        _panel.LobbyItemsShown += () => _heard.Add("shown");
    }

    public bool IsBusy { get; private set; } = true;

    public void Dispose() => _game.Dispose();

    void IUIAccent.Show(SceneObject node) => _heard.Add("accent");

    void IUIAccent.Hide(SceneObject node) => _heard.Add("no accent");

    [Theory]
    [InlineData(Left, -260, 0)]
    [InlineData(Right, 260, 0)]
    [InlineData(Top, 0, 180)]
    [InlineData(Bottom, 0, -280)]
    public void An_item_slides_off_its_edge_and_back_however_often_it_was_switched(PanelItemLocation location, float x, float y)
    {
        var item = Add("item", location);
        // Switches off, on, off, on, so the item ends up active and its resting place must have
        // survived every turn.
        for (var i = 0; i < 4; i++) item.Object.ActiveSelf = i % 2 == 1;
        _game.Play(1);
        _panel.Hide(true);
        _game.Step(3);
        // A few frames into the slide the panel does not count as hidden yet; IsHidden turns true
        // only once the item is away.
        Assert.Equal((1, false), (item.canvasGroup!.Alpha, _panel.IsHidden));
        _game.Play(1);
        Assert.Equal((new Vector2(x, y), 0, true), (item.Object.Box!.Place, item.canvasGroup.Alpha, _panel.IsHidden));
        _panel.Show(true);
        Assert.Equal(["item"], Seen());
        Assert.Equal((Vector2.Zero, Vector3.One, false), (item.Object.Box.Place, item.Object.Scale, _panel.HasAnyHiddenParts));
        Assert.Equal(["hidden", "shown"], _heard);
        // With everything at rest, a frame must allocate nothing.
        Assert.Equal(0, Garbage.Of(() => _game.Step()));
    }

    [Fact]
    public void An_item_turns_round_where_it_is()
    {
        var item = Add("item");
        _panel.Hide(true);
        _game.Play(0.22f);
        var place = item.Object.Box!.Place;
        _panel.Show(true);
        // Turning round must not make the item jump: it keeps its place when Show is called, and
        // the next step moves it only part of the way home.
        Assert.Equal(place, item.Object.Box.Place);
        _game.Step();
        Assert.InRange(item.Object.Box.Place.Y, 1, place.Y - 1);
        Assert.Equal(["item"], Seen());
    }

    [Fact]
    public void An_item_that_is_switched_off_on_its_way_out_comes_back_with_the_panel()
    {
        var item = Add("item");
        _panel.Hide(true);
        _game.Step(3);
        item.Object.ActiveSelf = false;
        // Asked for while the item is inactive, so the item has to catch up with the panel when it
        // is switched on again.
        _panel.Show(true);
        item.Object.ActiveSelf = true;
        Assert.Equal(["item"], Seen());
    }

    [Fact]
    public void A_column_sets_off_from_its_middle_and_nameless_items_get_numbers()
    {
        var items = ((int[])[3, 0, 2, 1]).Select(height => Add("", Left, y: 100 * height)).ToList();
        // Sorted by height, the item at 200 is the middle of the four and goes first. Each place
        // away from it adds 0.04, so 300 and 100 wait 0.04, and 0 waits 0.08.
        Assert.Equal([0.04f, 0.08f, 0, 0.04f], items.Select(static item => item.showTweener!.Delay));
        // Numbers count down from the largest int in the order of adding.
        Assert.Equal(["2147483647", "2147483646"], items.Take(2).Select(static item => item.Name));
    }

    [Fact]
    public void Some_items_can_be_shown_alone_and_a_newcomer_follows_a_hidden_panel()
    {
        Add("coins");
        Add("gems");
        _panel.Hide(false);
        // Added after the panel was hidden, so it must not appear either.
        Add("keys");
        Assert.Empty(Seen());
        _panel.ShowOnly(["gems", "unknown"], animated: true);
        Assert.Equal(["gems"], Seen());
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("show", "item")]
    [InlineData("show hide", "")]
    public void A_hidden_item_shows_for_a_holder_and_then_does_what_was_last_asked(string requests, string seen)
    {
        Services.Add<IUIAccent>(this);
        Add("item");
        // Hidden before the hold begins, so with no further request the item goes back to hidden
        // when the holder is free.
        _panel.HideItem("item", true);
        _panel.TemporaryShow("item", this);
        // While the item is held, requests only set what happens afterwards, and the last one
        // wins.
        if (requests.Contains("show")) _panel.ShowItem("item", true);
        if (requests.Contains("hide")) _panel.HideItem("item", true);
        Assert.Equal(["item"], Seen());
        IsBusy = false;
        Assert.Equal(seen, string.Concat(Seen()));
        Assert.Equal(["accent", "no accent"], _heard);
    }

    [Fact]
    public void An_item_that_is_switched_off_forgets_its_holders()
    {
        var item = Add("item");
        _panel.TemporaryShow("item", this);
        item.Object.ActiveSelf = false;
        // The holder is still busy here; only the switch off and on can have removed it, which
        // lets Hide work.
        item.Object.ActiveSelf = true;
        _panel.Hide(true);
        Assert.Empty(Seen());
    }

    [Fact]
    public void A_hold_refuses_requests_until_the_moment_its_holders_are_free_or_gone()
    {
        var gone = new Holder();
        _game.Add(new SceneObject("Holder") { gone });
        Add("item");
        _panel.Hide(true);
        _panel.AddShowHolder(gone);
        _panel.AddShowHolder(this);
        // This holder never stops being busy, so only its destruction can end its hold. The test
        // class still holds the panel, so the next Show is refused.
        gone.Object.Destroy();
        _game.Step();
        _panel.Show(true);
        Assert.Empty(Seen());
        IsBusy = false;
        // No frame passes after IsBusy is cleared, so the panel has to ask its holders at the
        // moment of the request. The refused Show raised no event, as the single "shown" proves.
        _panel.Show(true);
        Assert.Equal(["item"], Seen());
        Assert.Equal(["hidden", "shown"], _heard);
    }

    [Theory]
    [InlineData("coins", false)]
    [InlineData("coins", true)]
    [InlineData("tickets", false)]
    [InlineData("tickets", true)]
    public void A_replaced_item_comes_back_when_its_replacement_goes_unless_the_panel_is_hidden(string name, bool isHidden)
    {
        var (old, fresh) = (Add("coins"), Add(name, replaces: "coins"));
        _game.Play(1);
        // Under a shared name the lookup must give the newcomer, not the item it pushed out.
        Assert.Equal((true, false, fresh), (old.IsHide, fresh.IsHide, _panel.GetTutorialObject(name)));
        if (isHidden) _panel.Hide(true);
        fresh.Object.Destroy();
        // The old item returns by itself only on a visible panel; on a hidden one it waits for
        // Show.
        Assert.Equal(isHidden ? [] : ["coins"], Seen());
        _panel.Show(true);
        Assert.Equal(["coins"], Seen());
        Assert.Equal(Vector2.Zero, old.Object.Box!.Place);
    }

    [Fact]
    public void An_item_that_goes_while_it_is_replaced_leaves_the_chain_whole()
    {
        var (first, second, third) = (Add("coins"), Add("keys", replaces: "coins"), Add("tickets", replaces: "keys"));
        // The middle item leaves while it is itself replaced. When "tickets" goes too, the way
        // back must lead past "keys" to "coins".
        second.Object.ActiveSelf = false;
        third.Object.ActiveSelf = false;
        Assert.Equal(["coins"], Seen());
        Assert.Equal((first, null), (_panel.GetTutorialObject("coins"), _panel.GetTutorialObject("keys")));
    }

    [Fact]
    public void The_panel_of_the_next_scene_takes_the_place_of_a_destroyed_one()
    {
        _game.Game.DestroyNow(_panel.Object);
        var next = new UIPanelItemsController();
        var early = new SceneObject("Early", Box.Of(1, 1)).OnPanel(Top, "early");
        // The item stands before its panel and the hider after it, so the item must find a panel
        // that arrives later and then follow it into hiding.
        _game.Add(new SceneObject("Next") { early, next.In(Box.Fill()), new UIPanelItemsControllerHiderComponent() });
        _game.Play(1);
        Assert.Equal((next, true), (D.I<UIPanelItemsController>(), early.Get<PanelItemView>()!.IsHide));
    }

    PanelItemView Add(string name, PanelItemLocation location = Top, string replaces = "", float y = 0)
    {
        var o = new SceneObject(name, Box.On(0, 0, 100, 100, y: y)).OnPanel(location, name, replaces);
        _panel.Object.Add(o);
        return o.Get<PanelItemView>()!;
    }

    /// <summary>Once everything has come to rest.</summary>
    string[] Seen()
    {
        // Longer than a slide with its delay in these tests.
        _game.Play(1.5f);
        return [.. Find.All<PanelItemView>().Where(static item => item.canvasGroup!.Alpha > 0).Select(static item => item.Name)];
    }

    /// <summary>
    /// Busy for as long as it exists, so that destroying it is the only way to be rid of its hold.
    /// </summary>
    sealed class Holder : Component, IHoldProvider
    {
        public bool IsBusy => true;
    }
}
