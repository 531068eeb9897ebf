/*
 * Drags elements with a scripted finger and checks where they end up. The input object is handed
 * to the game at its start, so touches set by Drag are read in the following steps. Positions are
 * given in the table's own coordinates, with zero at its centre, and Pixel turns them into screen
 * points. Put must come before Drag, as its step lets the new piece enter the scene.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class DraggingTests : IDisposable
{
    readonly ScriptedInput _input = new();
    readonly TestGame _game;
    readonly SceneObject _table = new("Table", Box.Of(800, 800));

    public DraggingTests()
    {
        _game = TestGame.Start(new Devices { Input = _input });
        _game.Add(new SceneObject("Canvas", new Box()) { new Canvas(), _table });
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// From (30, 30) to (500, 200) the finger moves by (470, 170), and so does the free piece,
    /// keeping the grabbed point under the finger. The fence stops x at 400, half the table's
    /// width; the hotspot's two corners limit it to 50 and 60.
    /// </summary>
    [Theory]
    [InlineData("free", 470, 170)]
    [InlineData("frozen", 470, 0)]
    [InlineData("fenced", 400, 170)]
    [InlineData("hotspot", 50, 60)]
    [InlineData("window", 470, 170)]
    public void An_element_follows_by_the_point_where_it_was_grabbed(string kind, float x, float y)
    {
        var piece = Put(kind switch
        {
            "window" => new DraggableRectTransform(),
            "hotspot" => new DraggableHotspot { IsRestrictArea = true, RestrictedArea = [new(Pixel(50, -9), 0), new(Pixel(-9, 60), 0)] },
            _ => new DraggableUIObject { freezeY = kind == "frozen", rectArea = kind == "fenced" ? _table : null },
        });
        Drag(Pixel(30, 30), Pixel(500, 200));
        AssertAt(piece, x, y);
    }

    [Fact]
    public void Something_in_the_world_lags_behind_a_finger_that_is_faster_than_it()
    {
        var camera = new Camera();
        _game.Add(new SceneObject("Camera", at: new Vector3(0, 0, -10)) { camera });
        var ball = _game.Add(new SceneObject("Ball") { new CircleCollider { Radius = 1 }, new DraggableObject { speed = 6 } });
        _game.Step();
        // The finger travels two units, but at speed 6 the ball covers only about one of them in
        // the time of the drag.
        Drag(camera.WorldToScreen(default).AsVector2(), camera.WorldToScreen(new Vector3(2, 0, 0)).AsVector2());
        Assert.InRange(ball.Position.X, 0.9f, 1.11f);
    }

    [Fact]
    public void An_element_that_is_caught_on_its_way_back_still_returns_to_where_it_began()
    {
        var piece = Put(new DraggableUIObject { needReturnToStart = true, returnSpeed = 1 });
        Drag(Pixel(0, 0), Pixel(300, 0));
        _game.Play(1);
        // The piece has come back by about 100 in one second, with a tolerance of 3.
        Assert.Equal(200, piece.Box!.Place.X, 3f);
        Drag(Pixel(200, 0), Pixel(200, 200));
        // From (200, 200) the way home is about 283, which takes some 2.8 s at that pace. It must
        // end at the first start, not at the 200 where it was caught.
        _game.Play(3);
        AssertAt(piece, 0, 0);
    }

    [Fact]
    public void Queued_actions_take_turns_and_a_miss_goes_back()
    {
        var queue = new ExecutableActionQueue();
        var emptied = 0;
        queue.QueueEmpty += () => emptied++;
        var goal = new SceneObject("Goal", Box.On(0.5f, 0.5f, 10, 10, x: 300)) { queue };
        _table.Add(goal);
        DraggableAction first = Action(0), second = Action(-200);
        // Starts the first action; the second stays in line, so dragging it next must leave it at
        // -200.
        queue.DequeueAction();

        Drag(Pixel(-200, 0), Pixel(300, 0));
        AssertAt(second.Object, -200, 0);
        // The goal is at 300. Letting go 100 away is a miss and the piece returns, while 260, only
        // 40 away, counts as a hit.
        Drag(Pixel(0, 0), Pixel(200, 0));
        _game.Play(0.5f);
        AssertAt(first.Object, 0, 0);
        Drag(Pixel(0, 0), Pixel(260, 0));
        Assert.Equal((true, second, 0), (first.IsDestroyed, queue.Head, emptied));
        Drag(Pixel(-200, 0), Pixel(300, 0));
        Assert.Equal(1, emptied);

        DraggableAction Action(float x)
        {
            var element = new DraggableUIObject();
            var action = new DraggableAction
            {
                clickable = element, target = goal, allowableDistance = 0.5f, needReturn = true, destroyAfterComplete = true,
            };
            Put(element, action).Box!.Place = new Vector2(x, 0);
            queue.EnqueueAction(action);
            return action;
        }
    }

    [Fact]
    public void A_detach_button_frees_its_window_once()
    {
        var button = new Button();
        Put(button, new DetachedRectTransform { objectToDetach = _table });
        for (var i = 0; i < 2; i++)
        {
            button.Click();
            _game.Step();
        }
        // The second click must not add another component to the window.
        Assert.Single(_table.Components.OfType<DraggableRectTransform>());
    }

    static void AssertAt(SceneObject piece, float x, float y) =>
        Assert.True(Vector2.Distance(new(x, y), piece.Box!.Place) < 0.01f, $"{piece.Box.Place}");

    Vector2 Pixel(float x, float y) => _table.Box!.ToScreen(new Vector2(x, y));

    SceneObject Put(params Component[] components)
    {
        var piece = new SceneObject("Piece", Box.Of(100, 100));
        foreach (var component in components) piece.Add(component);
        _table.Add(piece);
        _game.Step();
        return piece;
    }

    /// <summary>
    /// The finger goes down in a step of its own, so the element is grabbed at the starting point
    /// before the finger moves. The longer step in between gives followers time to catch up before
    /// the release.
    /// </summary>
    void Drag(Vector2 from, Vector2 to)
    {
        _input.Touch(from, TouchPhase.Began);
        _game.Step();
        _input.Touch(to, TouchPhase.Moved);
        _game.Step(10);
        _input.Touch(to, TouchPhase.Ended);
        _game.Step();
    }
}
