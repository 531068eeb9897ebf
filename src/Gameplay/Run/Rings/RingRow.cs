using System.Numerics;

namespace Spindrift.Gameplay;

/// <summary>Operations on the rings of a level, ordered from the innermost outwards.</summary>
public static class RingRow
{
    const float EscapeMargin = 0.3f, CrushMargin = 0.2f;

    /// <summary>The radius below which a ring has no room for numbers and notes beside the ball.</summary>
    const float TightRadius = 130f / 70;

    /// <summary>Whether the ball is in a ring so small that numbers and notes would cover it.</summary>
    public static bool IsTight(this Ring[] rings, out float radius)
    {
        radius = rings.FirstStanding() is >= 0 and var i ? rings[i].Scale : float.PositiveInfinity;
        return radius < TightRadius;
    }

    /// <summary>The index of the innermost ring with hit points left; -1 without any.</summary>
    public static int FirstStanding(this Ring[] rings)
    {
        for (var i = 0; i < rings.Length; i++)
            if (rings[i].HP > 0) return i;
        return -1;
    }

    /// <inheritdoc cref="IRingLevelOwner.GetFirstRings"/>
    public static List<Ring> Standing(this Ring[] rings, int count)
    {
        var found = new List<Ring>();
        for (var i = 0; i < rings.Length && found.Count < count; i++)
            if (rings[i].HP > 0) found.Add(rings[i]);
        return found;
    }

    /// <inheritdoc cref="IRingLevelOwner.OverlapCircleAll"/>
    public static List<Ring> AllNear(this Ring[] rings, Vector3 position, float radius)
    {
        var found = new List<Ring>();
        for (var i = 0; rings.FirstNear(position, radius, i, out i) is { } ring; i++) found.Add(ring);
        return found;
    }

    /// <inheritdoc cref="IRingLevelOwner.OverlapCircleOne"/>
    public static Ring? FirstNear(this Ring[] rings, Vector3 position, float radius, int start, out int index)
    {
        var distance = position.Length();
        for (index = Math.Max(0, start); index < rings.Length; index++)
        {
            var ring = rings[index];
            if (ring.HP > 0 && MathF.Abs(ring.Scale - distance) < radius) return ring;
        }
        index = 0;
        return null;
    }

    /// <summary>Turns and shrinks all rings for one frame.</summary>
    public static void Process(this Ring[] rings, int current)
    {
        var inner = -100f;
        var reached = false;
        for (var i = 0; i < rings.Length; i++)
        {
            var ring = rings[i];
            if (i == current) reached = true;
            ring.Process(i == current, inner, ref reached);
            ring.UpdateGateHighlight();
            if (ring.IsActive) inner = ring.Scale;
        }
    }

    /// <summary>Widens a ring. Those outside of it make room even while all rings are halted.</summary>
    public static void Grow(this Ring[] rings, int index, float amount)
    {
        if (index < 0 || index >= rings.Length) return;
        rings[index].GrowRing(amount);
        var inner = rings[index].Scale;
        for (var i = index + 1; i < rings.Length; i++)
        {
            if (!rings[i].IsActive) continue;
            rings[i].KeepOutside(inner);
            inner = rings[i].Scale;
        }
    }

    public static void ShowDepths(this Ring[] rings, int current)
    {
        for (var i = Math.Max(0, current); i < rings.Length; i++) rings[i].Depth = i - current;
    }

    /// <summary>Whether the ball has slipped through the ring's opening.</summary>
    public static bool IsLeftBy(this Ring ring, PlayerController ball) =>
        (ball.Position - ring.Position).Length() + ball.Scale - EscapeMargin > ring.Scale;

    public static bool IsCrushed(float ringScale, float ballScale) => ringScale < ballScale + CrushMargin;

    /// <summary>Removes a ring that the ball has escaped from. It does not count as destroyed.</summary>
    public static void Dissolve(this Ring ring)
    {
        LevelInfoController.Instance?.Hide();
        ring.Kill();
        ring.StopAnimation();
        ring.Active(false);
        ParticlesController.Instance?.PlayDestroyerParticle(ring.Scale, ring);
    }
}
