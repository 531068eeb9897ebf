/*
 * Checks that copying an object or a component gives something independent: references within the
 * copied tree lead to the copies, references to the outside stay, and private state starts afresh.
 * The tests build small trees from the components at the end of the class, copy them, then change
 * one side and look at the other. Copying what has already built something in Wake, or follows
 * something, must throw, because a faithful copy isn't possible there.
 */
using System.Numerics;

namespace Spindrift.Tests;

public class CopyTests
{
    [Fact]
    public void A_copy_points_into_itself_and_starts_with_fresh_private_state()
    {
        using var game = TestGame.Start();
        var outside = new SceneObject("Outside");
        var button = new Button { m_icons = [new SceneObject("Star"), outside], m_seconds = 2, Colour = Color.Black };
        var counter = new Counter { m_button = button, m_slots = [new Slot { Button = button, Price = 3 }] };
        // Two handlers in a public field, one of them a lambda that captures button and counter.
        // Both must act on the copies once copied. Heard keeps its handler in a private field, so
        // the copy should start without it.
        button.Pressed = counter.Count;
        button.Pressed += () => button.m_seconds += counter.Presses;
        button.Heard += counter.Count;
        var original = game.Add(new SceneObject("Row", at: new(1, 2, 3), scale: 2, angle: 30, tag: "Row", layer: 4)
        {
            counter,
            new SceneObject("Button") { button, button.m_icons[0] },
            new SceneObject("Leaving") { new Counter() },
        });
        // No step runs before Copy, so this child is still waiting for its destruction. The copy
        // must leave it out, which the single child at the end shows.
        original.Find("Leaving")!.Destroy();
        // Pressed raises Presses to 1 and then m_seconds from 2 to 3, after which Heard raises
        // Presses to 2.
        button.Press();

        var copy = original.Copy();
        Assert.False(copy.Active);
        game.Add(copy);
        var (copiedButton, copiedCounter) = (copy.GetBelow<Button>(inactive: true)!, copy.Get<Counter>()!);
        copiedButton.Press();
        copiedButton.Press();

        // Two presses give the copied counter 2, not 4, because Heard has no handler in the copy.
        // The original stays at 2.
        Assert.Equal((2, 2), (counter.Presses, copiedCounter.Presses));
        // The copy starts from the 3 seconds of the original and adds its own counter's 1, then 2,
        // which makes 6. The original's 3 shows that the captured variables were redirected.
        Assert.Equal((3f, 3f + 1 + 2), (button.m_seconds, copiedButton.m_seconds));
        Assert.Same(copy.Find("Button/Star"), copiedButton.m_icons[0]);
        Assert.Same(outside, copiedButton.m_icons[1]);
        Assert.Same(copiedButton, copiedCounter.m_slots[0].Button);
        // A Slot is neither an object nor a component, but it is copied as well. If it were
        // shared, its Button could lead to only one of the two buttons.
        Assert.NotSame(counter.m_slots[0], copiedCounter.m_slots[0]);
        Assert.Equal((Color.Black, 3), (copiedButton.Colour, copiedCounter.m_slots[0].Price));
        Assert.Equal((new Vector3(1, 2, 3), original.Angle, 2f, "Row", 4), (copy.Position, copy.Angle, copy.Scale.X, copy.Tag, copy.Layer));
        Assert.Single(copy.Children);
    }

    [Fact]
    public void A_copied_box_keeps_its_rectangle()
    {
        using var game = TestGame.Start();
        var inner = new SceneObject("Inner", Box.Fill(left: 10, top: 20));
        var outer = game.Add(new SceneObject("Outer", Box.At(0, 0, 300, 200)) { inner });
        var copy = game.Add(outer.Copy()).Find("Inner")!;
        Assert.Equal((inner.Box!.Size, inner.Position), (copy.Box!.Size, copy.Position));
        // Resizes only the original. The copied inner box must still measure 300 - 10 by 200 - 20
        // in its own parent.
        outer.Box!.SizeDelta = new(50);
        Assert.Equal(new Vector2(290, 180), copy.Box.Size);
    }

    [Fact]
    public void A_copied_ring_has_its_own_line_and_outline()
    {
        using var game = TestGame.Start();
        var (line, edge) = (new LineRenderer(), new EdgeCollider());
        line.SetPoints([Vector3.Zero, Vector3.One]);
        edge.SetPoints([Vector2.Zero, Vector2.One]);
        var copy = game.Add(game.Add(new SceneObject("Ring") { line, edge }).Copy());
        // Changed after the copy was made, so a shared list of points would show up in the copy's
        // line.
        line.SetPoints([Vector3.One, Vector3.One]);
        Assert.Equal([Vector3.Zero, Vector3.One], copy.Get<LineRenderer>()!.Points.ToArray());
        // (0.5, 0.5) lies on the diagonal from (0, 0) to (1, 1), so the copied edge must have its
        // points although none were set on it.
        Assert.True(copy.Get<EdgeCollider>()!.Touches(new(0.5f), 0.1f));
    }

    [Fact]
    public void A_single_component_is_copied_onto_another_object()
    {
        using var game = TestGame.Start();
        Component original = new Button { m_seconds = 7, Enabled = false };
        game.Add(new SceneObject("A") { original });
        var b = game.Add(new SceneObject("B") { original.Copy() });
        Assert.Equal((7f, false), (b.Get<Button>()!.m_seconds, b.Get<Button>()!.Enabled));
    }

    [Theory]
    [InlineData(typeof(FixedLabel), "_label would point at something outside")]
    [InlineData(typeof(Builder), "would make Made a second time")]
    [InlineData(typeof(Button), "told to follow would be lost")]
    public void What_would_be_copied_wrongly_is_refused(Type type, string why)
    {
        using var game = TestGame.Start();
        var part = (Component)Activator.CreateInstance(type)!;
        // Only Button is told to follow something. The other two are refused for what their Wake
        // did when the row was added to the game.
        if (part is Button) part.Follow(() => { });
        var original = game.Add(new SceneObject("Row") { part, new SceneObject("Inner") });
        Assert.Contains(why, Assert.Throws<InvalidOperationException>(original.Copy).Message);
    }

    [Fact]
    public void What_builds_itself_when_it_wakes_can_be_copied_while_it_sleeps()
    {
        using var game = TestGame.Start();
        // The row that is copied never enters the game, so its Wake hasn't run. Only the copy
        // wakes, and it builds one label of its own.
        var copy = game.Add(new SceneObject("Row") { new FixedLabel() }.Copy());
        Assert.Single(copy.Children);
    }

    sealed class FixedLabel : Component
    {
        readonly Label _label = new();

        protected override void Wake() => Object.Add(new SceneObject("Label") { _label });
    }

    /// <summary>
    /// Needs a first child to build in, which the test supplies as Inner. A copy of the woken row
    /// would already hold Made, and its own Wake would add another.
    /// </summary>
    sealed class Builder : Component
    {
        protected override void Wake() => Object.Children[0].Add(new SceneObject("Made"));
    }

    sealed class Button : Component
    {
        public SceneObject[] m_icons = [];
        public float m_seconds;
        public Action? Pressed;

        public event Action? Heard;

        public Color Colour { get; set; }

        public void Press()
        {
            Pressed?.Invoke();
            Heard?.Invoke();
        }
    }

    sealed class Counter : Component
    {
        public Button? m_button;
        public List<Slot> m_slots = [];

        public int Presses { get; private set; }

        public void Count() => Presses++;
    }

    sealed class Slot
    {
        public Button? Button;
        public int Price;
    }
}
