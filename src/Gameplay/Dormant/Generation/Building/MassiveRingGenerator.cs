using System.Numerics;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Dormant;

/// <summary>Arranges rings as a decoration: their sizes and angles grow in even steps, their colours follow a gradient.</summary>
public sealed class MassiveRingGenerator : Component
{
    public SceneObject[] rings = [];
    public bool useOffset = true;
    public Vector2 startScale = new(2);

    /// <summary>Scale added from ring to ring.</summary>
    public float step = 0.05f;

    public bool useRotate;

    /// <summary>Degrees added from ring to ring.</summary>
    public float rotate;

    public Gradient gradient = new();

    /// <summary>The index of the first ring to colour, and the one after the last.</summary>
    public IntRange colorRange;

    /// <summary>Sizes and turns the rings.</summary>
    public void MassiveCircles()
    {
        if (rings.Length == 0) return;
        var angle = rings[0].Angle;
        for (var i = 0; i < rings.Length; i++)
        {
            if (useOffset) rings[i].Scale = new Vector3(startScale + new Vector2(step * i), 1);
            if (useRotate) rings[i].Angle = angle + rotate * i;
        }
    }

    public void GenerateAll()
    {
        foreach (var ring in rings) ring.Get<RingGenerator>()?.GenerateCircle();
    }

    public void ColorAll()
    {
        int from = Math.Max(0, colorRange.Min), to = Math.Min(rings.Length, colorRange.Max);
        for (var i = from; i < to; i++)
            rings[i].Get<RingGenerator>()?.Coloring(gradient.At((float)(i - from) / Math.Max(1, to - from - 1)));
    }
}
