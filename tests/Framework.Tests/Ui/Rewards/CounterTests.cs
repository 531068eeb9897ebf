/*
 * Tests the path from a resource to what the player sees of it: the purse changes, a
 * representation passes the change on or holds it back while frozen, and labels count towards the
 * new value. Credit and Pill supply changes and counters, and Game.Play gives the counting its
 * time. Sliders and the bar in the world are tested on their own with Progress or plain values.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class CounterTests : RewardTest
{
    [Fact]
    public void A_frozen_resource_tells_of_all_that_it_got_at_once_and_before_it_tells_that_it_is_free()
    {
        Credit("gold", 100);
        var (gold, heard) = (Freezer.GetRepresentation("gold")!, new List<string>());
        gold.OnValueChanged += before => heard.Add($"{before} to {gold.Value}");
        gold.OnFreezeStatusChanged += () => heard.Add(gold.IsFreezed ? "frozen" : "free");
        Freezer.FreezeAll();
        for (var i = 0; i < 3; i++)
        {
            Credit("gold", 50);
            // Freezing what is already frozen neither reports again nor needs a second release,
            // and an unknown name is ignored.
            Freezer.Freeze(["gold", "unknown"]);
        }
        Assert.Equal(100, gold.Value);
        Freezer.UnfreezeExept(new HashSet<string> { "gems" });
        // Three credits of 50 arrive as one change from 100 to 250. It comes before "free", so a
        // listener that hears of the release already finds the new value.
        Assert.Equal(["frozen", "100 to 250", "free"], heard);
        Assert.True(IsFrozen("gems"));
    }

    [Fact]
    public void What_a_scene_has_frozen_is_released_with_it_but_not_what_the_next_freezes_as_it_wakes()
    {
        Freezer.FreezeAll();
        ChangeScene(new Freezes("gems"));
        // The new scene's component freezes gems as it wakes, so the old scene's freezes must be
        // lifted before that or this one would be lost with them.
        Assert.Equal((false, true), (IsFrozen("gold"), IsFrozen("gems")));
    }

    [Fact]
    public void Numbers_that_are_no_resources_can_be_frozen_too_and_a_missing_resource_is_frozen_for_good()
    {
        var (stars, heard) = (new IntValue(7), new List<string>());
        Freezer.RegisterRepresentation(new ObservableResourceRepresentation("stars", stars));
        Freezer.RegisterRepresentation(new FakeResourceRepresentation("shelf"));
        Freezer.RegisterRepresentation(new GemResourceRepresentation(Home.Purse, "missing"));
        // A name can be registered once, even if the second representation is of another kind.
        Assert.Throws<ArgumentException>(() => Freezer.RegisterRepresentation(new FakeResourceRepresentation("stars")));
        var counter = Pill("stars");
        Add(new FakeResourceTrackingView
        {
            resourceName = "shelf", freezeEvent = () => heard.Add("frozen"), unfreezeEvent = () => heard.Add("free"),
        }.In(Box.Fill()));
        Freezer.FreezeAll();
        stars.Value = 9;
        Game.Play(1);
        Assert.Equal("7", counter.Text);
        Freezer.UnfreezeAll();
        Game.Play(1);
        // The purse has no "missing" resource, so its representation stays frozen after
        // UnfreezeAll while the others go free.
        Assert.Equal(("9", "frozen free", true), (counter.Text, string.Join(' ', heard), IsFrozen("missing")));
    }

    [Fact]
    public void A_counter_counts_on_while_it_is_hidden_and_one_of_an_unknown_resource_removes_itself()
    {
        var (gold, unknown) = (Pill("gold"), Pill("unknown"));
        gold.Object.ActiveSelf = false;
        Credit("gold", 50);
        Game.Play(0.9f);
        Assert.Equal("50", gold.Text);
        // Only the tracking component is removed; its object is still there to be asked.
        Assert.Null(unknown.Object.Get<BaseTrackingResourceView>());
    }

    [Fact]
    public void Lives_show_the_time_to_the_next_then_that_they_are_full_and_an_unlimited_period_hides_their_number()
    {
        Home.Purse.SetResourceValue("life", 5);
        var (number, time, infinity) = (new Label(), new Label(), Add(new SceneObject("Infinity", Box.Fill())));
        var clock = Add(new SceneObject("Clock", Box.Fill()));
        var view = new TrackingResourceView
        {
            resourceName = "life", resourceValueLabel = number, timeLabel = time, infiniteSprite = infinity,
            timerActiveObjects = new() { onObjects = [clock] },
        };
        Add(view.In(Box.Fill(), number.In(Box.Fill()), time.In(Box.Fill())));
        string m = Countdown.Mark(TimeUnit.Minutes), s = Countdown.Mark(TimeUnit.Seconds), max = Loc.Get("max");
        Assert.Equal(("5", max, false), (number.Text, time.Text, clock.Active));

        Credit("life", -1);
        Home.Wait(55);
        // A life takes 600 seconds to come back, so after 55 there are 545 left, which is 9
        // minutes and 5 seconds. Waiting those 545 brings the fifth.
        Assert.Equal(("4", $"9{m} 5{s}", true), (number.Text, time.Text, clock.Active));
        // A running countdown may not allocate in an ordinary frame.
        Assert.Equal(0, Garbage.Of(() => Game.Step()));
        Home.Wait(545);
        Game.Finish();
        Game.Play(1);
        Assert.Equal(("5", max, false), (number.Text, time.Text, clock.Active));

        // 90,061 seconds are one day, one hour, one minute and one second. The label shows the two
        // largest units and drops the rest.
        Home.Player.applayUDModifications(Home["life"].CreateModificationInfiniteFor(90_061), false);
        Game.Step();
        Assert.Equal($"1{Countdown.Mark(TimeUnit.Days)} 1{Countdown.Mark(TimeUnit.Hours)}", time.Text);
        Assert.Equal((false, true), (number.Object.Active, infinity.Active));
        Home.Wait(90_061);
        Assert.Equal(("5", true, false, max), (number.Text, number.Object.Active, infinity.Active, time.Text));
    }

    /// <summary>
    /// The times add up to 0.8 seconds for a gain of 50, 2.64 for 30,000, 3.63 for 80,000 and 4.29
    /// for 80,001; one more than 80,000 already changes the pace. Large counts rush and then slow
    /// down: 29,400 of the 30,000 pass in the first 1.32 seconds. The second row counts downwards.
    /// </summary>
    [Theory]
    [InlineData(100, 150, new[] { 0.2f, 0.4f, 0.1f, 0.1f }, new long[] { 110, 140, 145, 150 })]
    [InlineData(500, 200, new[] { 0.165f, 0.165f }, new long[] { 350, 200 })]
    [InlineData(1000, 31_000, new[] { 1.32f, 0.33f, 0.33f, 0.66f }, new long[] { 30_400, 30_900, 30_995, 31_000 })]
    [InlineData(0, 80_000, new[] { 2.31f, 0.33f, 0.99f }, new long[] { 77_000, 79_900, 80_000 })]
    [InlineData(0, 80_001, new[] { 2.64f, 0.33f, 1.32f }, new long[] { 77_001, 78_501, 80_001 })]
    public void The_larger_a_gain_the_longer_it_is_counted(long from, long to, float[] steps, long[] shown)
    {
        var count = new CountUp();
        count.Start(from, to);
        // The tuple is evaluated from left to right, so Step has run before Shown is read.
        Assert.Equal(shown, steps.Select(seconds => (count.Step(seconds), count.Shown).Shown));
    }

    [Fact]
    public void A_label_counts_by_frames_or_by_seconds_and_a_hidden_one_keeps_its_text()
    {
        var label = new AnimatableLabel { textCounter = new Label() };
        Add(label.In(Box.Fill()));
        label.AnimateCounter(0, 10, frames: 4, "{0}", "{0}!");
        var texts = new List<string>();
        for (var i = 0; i < 6; i++, Game.Step()) texts.Add(label.Text);
        // Four frames give 0, 2.5, 5, 7.5 and 10, and halves go to the even number, hence 2 and 8.
        // The closing format appears one frame after the value is reached.
        Assert.Equal(["0", "2", "5", "8", "10", "10!"], texts);

        label.AnimateCounter(100, 40, animationTime: 1, "x{0}");
        Game.Step(30);
        // Thirty frames are half a second, so the count from 100 to 40 is at 70.
        Assert.Equal("x70", label.Text);
        label.Object.ActiveSelf = false;
        label.AnimateCounter(1, 2, animationTime: 0);
        Assert.Equal("x70", label.Text);
    }

    [Fact]
    public void Sliders_follow_one_source_at_a_time()
    {
        var (image, slider, source) = (new Image(), new Slider(), new Progress { Value = 30 });
        AbstractSlider filled = new ImageSlider { image = image }, slid = new UISlider { slider = slider };
        filled.SetObservable(source);
        slid.SetObservable(source);
        // The sliders show the source's 30 of 120 as soon as it is set, without waiting for a
        // change.
        Assert.Equal((0.25f, 30, 120), (image.FillAmount, slider.Value, slider.Highest));
        // Null detaches this slider, which then keeps its 30, while the other follows the source
        // to 60 of 120.
        slid.SetObservable(null);
        source.Value = 60;
        Assert.Equal((0.5f, 30), (image.FillAmount, slider.Value));
    }

    [Theory]
    [InlineData(AbstractSlider.Direction.Horizontal, -1.5f, 0, 1, 4)]
    [InlineData(AbstractSlider.Direction.Vertical, 0, 1.5f, 4, 1)]
    public void A_bar_in_the_world_shrinks_towards_its_left_end_or_its_top(
        AbstractSlider.Direction direction, float x, float y, float width, float height)
    {
        var bar = new NonUIProgressBar { background = Square(), slider = Square(), direction = direction };
        bar.Value = 1;
        Assert.Equal(4, bar.slider.WorldBounds.Width, 0.001f);
        bar.MaxValue = 4;
        // Going through zero first shows that an empty bar can grow again to the right size.
        bar.Value = 0;
        bar.Value = 1;
        // The background spans -2 to 2. A quarter of it is 1 wide, so with the left end fixed its
        // centre is at -2 + 0.5 = -1.5; upright, with the top fixed, it is at 2 - 0.5 = 1.5.
        AssertNear(new(x, y, 0), new(bar.slider.WorldBounds.Centre - bar.background.WorldBounds.Centre, 0));
        AssertNear(new(width, height, 0), new(bar.slider.WorldBounds.Size, 0));

        SpriteRenderer Square()
        {
            var square = new SpriteRenderer { Sprite = SpriteUtils.CreateSprite(new Texture(8, 8, new byte[256]), 8, 8) };
            // The scale is worked out from the sprite's own area, so the square is 4 units wide
            // whatever its pixels measure.
            Game.Add(new SceneObject("Square") { square }).Scale = new(4 / square.Area.Width, 4 / square.Area.Height, 1);
            return square;
        }
    }

    sealed class Freezes(string name) : Component
    {
        protected override void Wake() => Freezer.Freeze(name);
    }

    sealed class Progress : IProgressBarObservable
    {
        public event Action<int>? OnValueChanged;

        public int MaxValue => 120;

        public int Value
        {
            get;
            set
            {
                (var before, field) = (field, value);
                // The field already holds the new value and handlers receive the old one. The
                // event is raised even if both are equal.
                OnValueChanged?.Invoke(before);
            }
        }
    }
}
