/*
 * Checks the shapes that the scenery generators produce: the toothed outline of a core, and the
 * size, turn and colour of a set of rings.
 */
using System.Numerics;
using Spindrift.Dormant;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class DecorationTests
{
    [Fact]
    public void A_core_has_teeth_all_around()
    {
        using var game = TestGame.Start();
        var line = new LineRenderer();
        var core = new RingCoreGenerator { m_lineRenderer = line, generateCollider = true };
        var collider = new EdgeCollider();
        game.Add(new SceneObject("Core") { collider, core, line });

        core.GenerateSawCircle();

        Assert.Equal((200, 200, true), (line.PointCount, collider.Points.Length, line.Loops));
        // Even points lie at radius 5 and odd ones at 3, which makes 100 teeth; Loops closes the
        // line without a repeated point.
        for (var i = 0; i < 200; i++) Assert.Equal(i % 2 == 0 ? 5 : 3, line.Points[i].Length(), 3);
    }

    [Fact]
    public void Rings_are_arranged_in_steps()
    {
        using var game = TestGame.Start();
        SceneObject[] rings = [.. Enumerable.Range(0, 4).Select(_ => new SceneObject("Ring", angle: 20) { new LineRenderer() })];
        foreach (var ring in rings) ring.Add(new RingGenerator { m_lineRenderer = ring.Get<LineRenderer>() });
        var all = new MassiveRingGenerator
        {
            rings = rings, step = 0.5f, useRotate = true, rotate = 10,
            gradient = new Gradient(Color.Black, Color.White), colorRange = (1, 9),
        };
        game.Add(new SceneObject("All") { all, rings });

        all.MassiveCircles();
        all.GenerateAll();
        all.ColorAll();

        Assert.Equal(new Vector3(3.5f, 3.5f, 1), rings[3].Scale);
        // The fourth ring is three steps on from the first: 20 + 3 × 10 = 50.
        Assert.Equal(50, rings[3].Angle, 3);
        // The range starts at index 1, so ring 0 stays white. Its end, 9, is cut to the last ring,
        // so black to white spreads over rings 1 to 3 as 0, 0.5 and 1.
        Assert.Equal([1, 0, 0.5f, 1], rings.Select(r => r.Get<LineRenderer>()!.Gradient.At(0.5f).R));
    }
}
