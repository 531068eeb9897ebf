/*
 * Tests flights of reward objects to a destination, from choosing it to disposing of what flew.
 * Most tests register a Destination, build a tween with Tween from a variation of s_plain, run it
 * and look at positions after a set time. Keep records what is made, the dispose method what is
 * given back, and Listener the animations asked of the destination. The later tests cover what
 * starts flights: providers, views in popups, collections and purchases.
 */
using System.Numerics;
using Spindrift.Dormant;
using static Spindrift.Framework.FlyingRewardNotificationType;

namespace Spindrift.Tests;

public sealed class FlightTests : RewardTest
{
    /// <summary>
    /// One second of flight and a straight scale curve keep expected values easy to work out. Tests
    /// change it through copies, which keep the name that Tween uses to look them up.
    /// </summary>
    static readonly FlyingRewardParametersPreset s_plain = new() { presetName = "plain", flyTime = 1, scaleCurve = Curve.Line(0, 1) };

    readonly List<string> _heard = [];
    /// <summary>
    /// xUnit makes a new instance for each case, so these lists start empty.
    /// </summary>
    readonly List<SceneObject> _made = [], _disposed = [];

    [Fact]
    public void The_newest_destination_that_is_seen_counts_and_else_the_newest()
    {
        var table = Resolver.Need<FlyingRewardDestinationsContainer>();
        var (older, newer) = (Destination(default, "gold", "gems"), Destination(default, "gold"));
        Assert.Same(newer, table.GetDestination("gold"));
        newer.Object.ActiveSelf = false;
        Assert.Same(older, table.GetDestination("gold"));
        older.Object.ActiveSelf = false;
        // When neither destination is seen the newest wins again, so hiding them does not leave
        // the reward without a goal.
        Assert.Same(newer, table.GetDestination("gold"));
        older.Object.Destroy();
        Game.Step();
        Assert.Null(table.GetDestination("gems"));
    }

    /// <summary>
    /// The three texts are what was heard at the start, after the first landing and at the end. A
    /// reversed flight leaves the destination, so "addResource" comes at the start.
    /// </summary>
    [Theory]
    [InlineData(AfterFirstObject, false, "show", "show addResource", "show addResource")]
    [InlineData(AfterAllObjects, false, "show", "show", "show addResource")]
    [InlineData(AfterAllObjects, true, "show addResource", "show addResource", "show addResource")]
    [InlineData(DoNotNotify, false, "show", "show", "show")]
    public void The_destination_is_told_when_the_preset_says_and_its_counter_goes_on_then(
        FlyingRewardNotificationType notify, bool reverse, string atStart, string afterFirst, string atEnd)
    {
        Destination(new(10, 0, 0), "gold");
        Freezer.Freeze("gold");
        var tween = Tween(s_plain with { notify = notify, amountObjects = 3, delayBetweenObjects = 0.1f }).SetReverse(reverse);
        Run(tween);
        Assert.Equal(atStart, string.Join(' ', _heard));
        // The three objects exist from the start, but those that wait for their turn are inactive.
        Assert.Equal([true, false, false], _made.Select(o => o.ActiveSelf));
        // With 0.1 seconds between them the objects land at 1.0, 1.1 and 1.2, so at 1.05 only the
        // first is down and at 1.25 all are.
        Game.Play(1.05f);
        Assert.Equal(afterFirst, string.Join(' ', _heard));
        Assert.Equal([false, true, true], _made.Select(o => o.ActiveSelf));
        // Only AfterFirstObject has released gold by now. The reversed flight has already asked
        // for "addResource", yet its counter is still frozen.
        Assert.Equal(notify != AfterFirstObject, IsFrozen("gold"));
        Game.Play(0.2f);
        Assert.Equal((atEnd, false), (string.Join(' ', _heard), tween.IsBusy));
        Assert.Equal(_made, _disposed);
        AssertNear(new(reverse ? 0 : 10, 0, 0), _made[2].WorldPosition);
    }

    [Theory]
    [InlineData(10, 0, false, 5, 2)]
    [InlineData(-10, 0, false, -5, 2)]
    [InlineData(0, 10, false, 2, 5)]
    [InlineData(0, -10, false, 2, -5)]
    [InlineData(10, 0, true, 5, -2)]
    public void The_bow_bends_upwards_or_to_the_right_and_the_other_way_back(float x, float y, bool reverse, float halfX, float halfY)
    {
        Destination(new(x, y, 0), "gold");
        Run(Tween(s_plain with { flyCurve = Curve.Constant(2), scaleTo = new(3) }).SetReverse(reverse));
        Game.Step(30);
        // Halfway the object is at 5 of 10 and the curve moves it 2 to the side: up on a flight
        // across, to the right on an upright one, and down when reversed.
        AssertNear(new(halfX, halfY, 0), _made[0].WorldPosition);
        // The scale is halfway between 1 and 3 at this point.
        AssertNear(new(2), _made[0].Scale);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 2.2956f)]
    public void A_velocity_decides_the_time(bool alongCurve, float seconds)
    {
        Destination(new(1000, 0, 0), "gold");
        // These tangents make the bow 1000 * t * (1 - t), with its top at 250. Its length is about
        // 1147.8, which at a velocity of 500 takes 2.2956 seconds; the straight 1000 takes 2.
        var bow = new Curve(new CurveKey(0, 0, Out: 1000), new CurveKey(1, 0, In: -1000));
        var tween = Tween(s_plain with { velocity = 500, flyCurve = bow, calculatePathAlongCurve = alongCurve }).SetDelay(0.25f);
        Run(tween);
        Game.Play(0.3f);
        // The velocity replaces the preset's one second, and the tween's time includes the delay.
        Assert.Equal(seconds + 0.25f, tween.TweenTime, 0.01f);
    }

    [Theory]
    [InlineData(false, 20)]
    [InlineData(true, 10)]
    public void Objects_follow_a_destination_that_moves_and_land_where_it_was_last_seen(bool doNotTrack, float landing)
    {
        var destination = Destination(new(10, 0, 0), "gold");
        Run(Tween(s_plain).SetDoNotTrack(doNotTrack));
        destination.Object.Position = new(20, 0, 0);
        // The flight needs some frames to notice the move before the destination goes; from then
        // on it steers for the last place it saw.
        Game.Step(5);
        destination.Object.Destroy();
        Game.Play(1);
        AssertNear(new(landing, 0, 0), _made[0].WorldPosition);
    }

    [Theory]
    [InlineData("cancelled in its delay", 0)]
    [InlineData("cancelled", 3)]
    [InlineData("stopped", 3)]
    [InlineData("robbed", 2)]
    public void However_a_batch_ends_what_is_left_of_it_is_disposed_of_once(string how, int disposed)
    {
        var tween = Tween(s_plain with { amountObjects = 3, delayBetweenObjects = 0.3f, delay = 0.1f });
        var flight = Run(tween);
        // A second run while the first is busy ends at once and must not start another batch.
        Assert.True(Run(tween.Run(false, false)).IsDone);
        // At 0.5 seconds two objects are under way, from 0.1 and 0.4, and the third would start at
        // 0.7. A cancel has to cover all three, while at 0.05 the delay is still running and there
        // is nothing to dispose of.
        Game.Play(how == "cancelled in its delay" ? 0.05f : 0.5f);
        if (how == "stopped") flight.Stop();
        else if (how == "robbed") _made[0].Destroy();
        else tween.Cancel();
        // The robbed batch goes on without its first object, and its last one lands at 0.1 + 0.6 +
        // 1 = 1.7 seconds, before this ends at 1.8.
        Game.Play(how == "robbed" ? 1.3f : 0.01f);
        Assert.Equal((true, false, disposed, disposed), (flight.IsDone, tween.IsBusy, _disposed.Count, _disposed.Distinct().Count()));
    }

    [Fact]
    public void Flying_currency_plays_the_same_animations_of_a_destination()
    {
        Destination(default, "gold");
        Goods.Fly(Canvas, ("gold", 5));
        Assert.Equal(["show"], _heard);
        Game.Play(1.5f);
        Assert.Equal(["show", "addResource"], _heard);
    }

    [Fact]
    public void What_flies_in_the_user_interface_finds_a_destination_in_the_world()
    {
        var camera = Game.Add(new SceneObject("Camera", at: new(0, 0, -10)) { new Camera { CanvasUnits = 70 } }).Get<Camera>()!;
        var (target, icon) = (Game.Add(new SceneObject("Boat", at: new(3, 4, 0))), Add(new SceneObject("Icon", Box.Of(10, 10))));
        // This Init takes the target object and the preset directly, so neither is looked up by
        // name.
        Run(new ToDestinationTween().Init(target, s_plain).SetFactoryMethod(() => icon));
        Game.Play(1.1f);
        // The icon lives on the canvas, so it must end at the target's place on screen and not at
        // its coordinates in the world.
        AssertNear(camera.WorldToScreen(target.WorldPosition) with { Z = 0 }, icon.WorldPosition, 0.1f);
    }

    [Fact]
    public void The_provider_that_came_last_lends_its_icons_and_lends_the_same_ones_again_at_their_full_size()
    {
        // Without a provider there is nothing to lend, and the tween ends at once instead of
        // failing.
        Assert.True(Run(ToDestinationTweenProvider.GetTween("gold", FlightPresets.Hud)).IsDone);
        var destination = Destination(default, "gems", "gold");
        Provider("older");
        var newer = Provider("newer");
        for (var round = 0; round < 2; round++)
        {
            Run(ToDestinationTweenProvider.GetTween("gold", FlightPresets.Hud));
            // This is read just after the start, so in the second round an icon must not keep the
            // scale that its last flight left it with.
            Assert.All(_made, icon => Assert.Equal(("newer", 1), (icon.Name, icon.Scale.X)));
            Game.Play(1.2f);
        }
        newer.SetActive(false);
        Run(ToDestinationTweenProvider.GetTween("gold", FlightPresets.Default));
        // With the newer provider inactive the older one steps in and makes an icon of its own.
        Assert.Equal((7, "older"), (_made.Count, _made[^1].Name));
        ChangeScene();
        Assert.Empty(FlightLayer.Object.Children);

        ToDestinationTweenProvider Provider(string name)
        {
            var provider = new ToDestinationTweenProvider { destination = destination, view = () => Keep(new(name, Box.Of(10, 10))) };
            // The order of adding decides which provider came last.
            destination.Object.Add(provider);
            return provider;
        }
    }

    [Theory]
    [InlineData(true, 12)]
    [InlineData(false, 1)]
    public void Views_fly_on_from_where_they_were_when_their_popup_closes_at_once_in_a_pause(bool clone, int flying)
    {
        var gold = Pill("gold");
        var view = new FlyingRewardDescriptionComponent { destinationName = "gold", clone = clone, amount = clone ? 2 : 1 };
        var action = new SceneborneToDestinationTween { waitAsyncAction = true };
        var popup = Add(action.At(100, 900, 600, 400, view.In(Box.Fill(0, 0, 400, 200))));
        // The place is noted before the flight starts, because the view or its copies leave the
        // popup then.
        var seen = view.Object.Box!.OnScreen;
        Time.Scale = 0;
        var waiting = Run(action.Do());
        // The popup goes in the same frame in which the flight began, so what flies must already
        // hang from the canvas.
        popup.Destroy();
        var icons = Canvas.Children.Where(o => o.Get<FlyingRewardDescriptionComponent>() != null).ToArray();
        Assert.Equal(flying, icons.Length);
        AssertNear(new(seen.Min, 0), new(icons[0].Box!.OnScreen.Min, 0));
        Game.Play(0.7f);
        Assert.True(icons[0].Active && !waiting.IsDone);
        // After 0.7 seconds the first icon has less than a quarter of the way left, although game
        // time stands still.
        AssertNear(new(gold.IconOnScreen, 0), icons[0].WorldPosition, within: Vector2.Distance(seen.Centre, gold.IconOnScreen) / 4);
        Game.Play(0.4f);
        Assert.True(waiting.IsDone);
        Assert.All(icons, icon => Assert.True(icon.IsDestroyed));
    }

    [Fact]
    public void A_collection_sends_its_copies_one_by_one_and_takes_them_back()
    {
        var view = new FlyingRewardDescriptionComponent { presetName = FlightPresets.Default };
        var collection = new CollectionToDestinationTween { description = view, delay = 0.1f };
        var home = Add(collection.In(Box.Fill(), view.In(Box.Of(10, 10))));
        Run(collection.Run(reverse: false));
        Game.Play(0.25f);
        // Copies leave every 0.1 seconds, so by 0.25 those of 0, 0.1 and 0.2 are out.
        Assert.Equal(3, home.Children.Count(o => o.Active));
        Run(collection.Cancel());
        Game.Step(2);
        Assert.DoesNotContain(home.Children, o => o.Active);
        Run(collection.Run(reverse: false));
        Game.Play(0.5f);
        // Six children are the view and five copies. The three of the cancelled run do not pile
        // up, or there would be nine.
        Assert.Equal((6, 5), (home.Children.Count, home.Children.Count(o => o.Active)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_purchase_follows_its_flight_once_even_when_the_scene_changes(bool changesScene)
    {
        Services.Add<IInAppProductController>(new Shop(_heard));
        var view = new FlyingRewardDescriptionComponent();
        Add(view.In(Box.Of(10, 10)));
        new RewardAnimatedPurchase(Home.Models.Named<ProductModel>("pouch")!, [view]).PlayImmortal();
        Game.Play(0.5f);
        Assert.Empty(_heard);
        // The old scene ends in the middle of the flight, and the purchase must still come,
        // exactly once.
        if (changesScene) ChangeScene();
        Game.Play(1);
        Assert.Equal(["pouch"], _heard);
    }

    FlyingRewardDestination Destination(Vector3 at, params string[] names)
    {
        var destination = new FlyingRewardDestination { destinationNames = names, notify = new Listener(_heard) };
        // Destinations enter the game in the order of the calls, which is what makes one the
        // newest.
        Game.Add(new SceneObject("Destination", at: at) { destination });
        return destination;
    }

    ToDestinationTween Tween(FlyingRewardParametersPreset preset)
    {
        // The preset has to be in the list before Init looks for it by name.
        Presets.presets.Add(preset);
        // Flights start at the origin. Disposing only records the object and does not destroy it,
        // so tests can still read its place after landing.
        return new ToDestinationTween().Init("gold", preset.presetName).SetStartPosition(default)
            .SetFactoryMethod(() => Game.Add(Keep(new SceneObject("Flying")))).SetDisposeMethod(_disposed.Add);
    }

    SceneObject Keep(SceneObject o)
    {
        _made.Add(o);
        return o;
    }

    sealed class Shop(List<string> bought) : IInAppProductController
    {
        public void TryPurchaseProduct(ProductModel product) => bought.Add(product.Name);
    }

    sealed class Listener(List<string> heard) : IAnimatableBehaviour
    {
        public bool IsAnimationRunned => false;

        public void StartAnimation(string animationName) => heard.Add(animationName);

        public void StopAnimation(string animationName) { }

        /// <summary>
        /// The callback is dropped, so a flight that waited for a destination's animation to finish
        /// would hang in these tests.
        /// </summary>
        public void AddAnimationCallback(Action callback, string animationName) { }
    }
}
