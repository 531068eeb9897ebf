/*
 * Tests how rewards are laid out, flown, claimed and removed. Views builds reward views around
 * loose cards, Layout adds rows of slots to the canvas, and a selector puts the cards into slots.
 * Animations are started with Run and then played for set times, so the checks depend on the
 * durations in presets and test data. Several tests set Time.Scale to 0 to show that the
 * animations do not need game time.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ContainerTests : RewardTest
{
    /// <summary>
    /// The layouts have 1, 5, 3 and 3 slots. Two or three rewards take index 2, the first of the
    /// equal threes; four need the five slots at index 1; six fit nowhere and stay without a
    /// parent.
    /// </summary>
    [Theory]
    [InlineData(3, 2)]
    [InlineData(2, 2)]
    [InlineData(4, 1)]
    [InlineData(6, null)]
    public void Rewards_get_the_first_of_the_smallest_layouts_that_hold_them(int count, int? chosen)
    {
        var selector = new ContainerRewardViewSelector { startPosition = Canvas, items = [Layout(1), Layout(5), Layout(3), Layout(3)] };
        var views = Views(count);
        selector.Setup(views);
        // A card hangs in a slot and the slot in its layout, hence the two steps up.
        Assert.All(views, view => Assert.Same(chosen is { } at ? selector.items[at].Object : null, view.SceneNode.Parent?.Parent));
    }

    [Fact]
    public void Prizes_pop_out_one_by_one_in_a_pause_the_big_ones_last_and_stay_in_sight()
    {
        var (small, big) = (Layout(2), Layout(1));
        (small.Object.Position, big.Object.Position) = (new(0, -300, 0), new(0, 300, 0));
        var selector = new ContainerRewardViewSelector
        {
            items = [small], bigItems = [big], smallRewardParent = small.Object, bigRewardParent = big.Object, centralPosition = Canvas,
            startPosition = Add(new SceneObject("Chest", Box.At(0, 1500, 100, 100))),
        };
        ContainerRewardItemView[] views = [.. Views(1, isBig: true), .. Views(2)];
        selector.Setup(views[..1]);
        // With big rewards alone their layout moves to the central position. Once small ones come
        // along it has to return to y = 300, which is checked below.
        AssertNear(Vector3.Zero, big.Object.Position);
        selector.CLeanUp();
        Game.Step();
        Assert.True(views[0].SceneNode.IsDestroyed);

        // The cleaned-up view is destroyed, so a new one takes its place before the second setup.
        views[0] = Views(1, isBig: true)[0];
        selector.Setup(views);
        AssertNear(new(0, 300, 0), big.Object.Position);
        Time.Scale = 0;
        var flying = Run(selector.Fly(Presets.GetPreset(FlightPresets.PopOut), 0.1f));
        Game.Play(0.05f);
        // Index 0 is the big reward, yet index 1 starts first. With 0.1 seconds between starts,
        // the second small one has appeared by 0.15 and the big one follows.
        Assert.Equal([false, true, false], views.Select(view => view.SceneNode.Scale.X > 0));
        Game.Play(0.1f);
        Assert.Equal([false, true, true], views.Select(view => view.SceneNode.Scale.X > 0));
        Game.Play(0.5f);
        Assert.True(flying.IsDone);
        Assert.All(views, view => Assert.Equal((true, 1), (view.SceneNode.Active, view.SceneNode.Scale.X)));
        Assert.All(views, view => AssertNear(Vector3.Zero, view.SceneNode.Position));
    }

    [Fact]
    public void No_card_of_a_chest_covers_another_or_leaves_the_screen()
    {
        var selector = RewardCards.Selector(Box.Of(1000, 660), Canvas);
        var room = Add(new SceneObject("Room", Box.Of(1080, 700)) { selector.Object }).Box!.OnScreen;
        for (var count = 1; count <= 8; count++)
        {
            var views = Views(count);
            selector.Setup(views);
            selector.SetScale();
            var areas = Array.ConvertAll(views, view => view.SceneNode.Box!.OnScreen);
            // The width check keeps cards that were scaled down to nothing from passing.
            Assert.All(areas, area => Assert.True(room.Contains(area.Min) && room.Contains(area.Max) && area.Width > 0));
            // Each area overlaps itself, so exactly one match means that it overlaps no other.
            // Cards that merely touch have a cut of zero width or height and pass.
            Assert.All(areas, area => Assert.Single(areas, other => other.Cut(area) is { Width: > 0, Height: > 0 }));
            selector.CLeanUp();
        }
    }

    [Fact]
    public void A_claimed_reward_flies_to_its_counter_and_one_without_a_counter_stays()
    {
        var (factory, views) = (new ToDestinationRewardAnimationFactory(), Views(1));
        var card = Add(views[0].SceneNode);
        // With no counter for gold there is nowhere to fly, so the animation ends at once and
        // leaves the card alone.
        Assert.True(Run(factory.Animate(views[0])).IsDone && card.Active);
        var gold = Pill("gold");
        // Freezing comes before the credit, or the counter would show the 5 while the card is
        // still on its way.
        Freezer.FreezeAll();
        Credit("gold", 5);
        Run(factory.Animate(views[0]));
        Game.Play(0.45f);
        Assert.Equal(("0", false), (gold.Text, card.IsDestroyed));
        Game.Play(1);
        Assert.Equal(("5", true), (gold.Text, card.IsDestroyed));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reward_that_disappears_fades_late_and_nobody_waits_for_one_that_is_destroyed(bool isDestroyed)
    {
        var (factory, view) = (new DisappearRewardAnimationFactory { delayBeforeAlpha = 0.4f }, Views(1)[0]);
        var group = Add(view.SceneNode).Get<CanvasGroup>()!;
        Time.Scale = 0;
        var leaving = Run(factory.WaitAll([view], factory.Animate));
        Game.Play(0.35f);
        Assert.Equal(1, group.Alpha);
        Game.Play(0.35f);
        // The fade starts at 0.4 seconds. At 0.7 it is about half done, so it takes roughly 0.6
        // seconds and is over by the last check at 1.05.
        Assert.Equal(0.5f, group.Alpha, 0.06f);
        if (isDestroyed) view.SceneNode.Destroy();
        // Once the view is destroyed the wait must end within 0.05 seconds, long before the fade
        // would have.
        Game.Play(isDestroyed ? 0.05f : 0.35f);
        Assert.True(leaving.IsDone);
        if (!isDestroyed) Assert.Equal(0, view.SceneNode.Scale.X);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Rewards_in_place_play_from_the_last_to_the_first_and_then_they_or_their_copies_are_gone(bool clones)
    {
        var (data, played) = (new InPlaceRewardData { cloneItems = clones }, new Queue<string>());
        var row = Add(data.In(Box.Of(900, 100), Item("a"), Item("b"), Item("c")).With(new Row()));
        var (front, seen) = (Add(new SceneObject("Front", Box.Fill())), row.Children[2].WorldPosition);
        Assert.True(data.Init());
        data.Reparent(front);
        // Moving to another parent must not shift the items on screen, whether they move
        // themselves or copies do.
        AssertNear(seen, front.FindBelow("c")!.WorldPosition);
        Run(data.PrepareAnimation().Enqueque(data.RewardAnimation()));
        Game.Play(0.45f);
        // Five animations of 0.3 seconds have started within 0.45, so each starts before the one
        // ahead of it has ended.
        Assert.Equal("prepare c, prepare b, prepare a, reward c, reward b", string.Join(", ", played));
        Game.Play(0.3f);
        // The front is empty in both cases. Without clones the row goes too; with clones the row
        // stays and just the copies vanish.
        Assert.Equal((0, !clones), (front.Children.Count, row.IsDestroyed));

        SceneObject Item(string name)
        {
            var animations = new NamedAnimations { ["prepare"] = o => Note("prepare", o), ["reward"] = o => Note("reward", o) };
            return new InPlaceRewardItem { animatable = animations }.In(Box.Of(100, 100)).With(animations).Named(name);
        }

        IEnumerator Note(string animation, SceneObject o)
        {
            // There is no yield here, so the name is noted as soon as the animation is asked for
            // and not at its first frame.
            played.Enqueue($"{animation} {o.Name}");
            return o.ScaleTo(2, 0.3f);
        }
    }

    [Fact]
    public void A_container_is_waited_for_as_long_as_its_animation_plays()
    {
        var animations = new NamedAnimations { ["appear"] = static o => o.ScaleTo(2, 0.3f) };
        var chest = new ContainerReward { animatable = animations, uiAnimationName = "" };
        Add(chest.In(Box.Fill()).With(animations));
        // The animations hold "appear" alone, so UI and Final have nothing to play and must not
        // keep a caller waiting.
        Assert.True(Run(chest.UI).IsDone && Run(chest.Final).IsDone);
        var appearing = Run(chest.Appear);
        Game.Play(0.25f);
        Assert.False(appearing.IsDone);
        Game.Play(0.15f);
        Assert.True(appearing.IsDone);
    }

    static ContainerRewardItemView[] Views(int count, bool isBig = false) =>
        [.. new int[count].Select(_ => new ContainerRewardItemView { SceneNode = Card(), BigItem = isBig })];

    static SceneObject Card() => new("Card", Box.Of(RewardCards.Width, RewardCards.Height))
    {
        new CanvasGroup(), new FlyingRewardDescriptionComponent { destinationName = "gold", presetName = FlightPresets.Card },
    };

    ContainerRewardViewSelectorItem Layout(int slots)
    {
        var layout = new ContainerRewardViewSelectorItem
        {
            parents = [.. Enumerable.Range(0, slots).Select(static i => new SceneObject("Slot", Box.At(100 * i, 0, 100, 100)))],
        };
        // The slots are handed over as children as well as parents, so the layout's row is part of
        // the canvas before a selector uses it.
        Add(layout.In(Box.Of(500, 100), layout.parents));
        return layout;
    }
}
