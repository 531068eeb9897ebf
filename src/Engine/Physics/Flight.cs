using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Takes a body along its way of one step, in stretches. None is longer than the distance to the nearest outline, counting how
/// fast the two can come closer, so the body's centre never gets to the other side.
/// </summary>
sealed class Flight(Physics physics)
{
    /// <summary>
    /// A hundred times what play needs. A body that has used them up rests until the next step, so that no speed makes a step
    /// take for ever.
    /// </summary>
    const int MostStretches = 1000;

    /// <summary>The shortest stretch, in radii, for what touches or is squeezed flat.</summary>
    const float Shortest = 0.01f;

    readonly List<EdgeCollider> _near = [];
    Vector2 _at, _velocity, _gravity;
    float _radius;

    /// <summary>Moves a body and notes the outlines that it touches. Gives where it is then.</summary>
    internal Vector2 Run(Body body, Vector2 from, float radius, float seconds)
    {
        _at = from;
        _velocity = body.Velocity;
        _gravity = new Vector2(0, -physics.Settings.Gravity * body.GravityScale);
        _radius = radius;
        var path = (_velocity.Length() + _gravity.Length() * seconds) * seconds;
        var approach = path + FindNear(body, path);
        if (_near.Count == 0) Advance(seconds);
        else RunPastOutlines(body, seconds, approach);
        _near.Clear();
        body.Velocity = _velocity;
        return _at;
    }

    /// <summary>Collects the outlines within reach. Gives the longest way that one of them comes in this step.</summary>
    float FindNear(Body body, float path)
    {
        if (_radius <= 0) return 0;
        var longest = 0f;
        foreach (var outline in physics.Outlines)
        {
            if (outline.IsTrigger || !outline.IsNear(_at, _radius + path) || physics.IsIgnored(body.Shape, outline)) continue;
            _near.Add(outline);
            longest = MathF.Max(longest, outline.Moved);
        }
        return longest;
    }

    void RunPastOutlines(Body body, float seconds, float approach)
    {
        var free = 0f;
        var gone = 0f;
        for (var i = 1; gone < 1; i++)
        {
            var stretch = MathF.Min(1 - gone, MathF.Max(free, _radius * Shortest) / approach);
            if (i < MostStretches) Advance(stretch * seconds);
            else stretch = 1 - gone;
            gone += stretch;
            free = Meet(body, gone, stretch * seconds);
        }
    }

    void Advance(float seconds)
    {
        _at += (_velocity + _gravity * (seconds / 2)) * seconds;
        _velocity += _gravity * seconds;
    }

    /// <summary>Bounces off what is touched after a share of the step. Gives the way that is safe to go on.</summary>
    float Meet(Body body, float share, float stretch)
    {
        var free = float.MaxValue;
        foreach (var outline in _near)
        {
            var point = outline.Nearest(_at, share);
            var away = _at - point;
            var distance = away.Length();
            if (distance >= _radius)
            {
                free = MathF.Min(free, MathF.Max(distance - _radius, distance / 8));
                continue;
            }
            free = 0;
            var normal = distance > 1e-6f ? away / distance : Inwards(outline, point, share);
            var depth = _radius - distance;
            _at += normal * MathF.Min(depth, Room(normal, distance, share));
            Bounce(normal, depth, stretch);
            physics.Note(body, new Contact(outline, point, normal));
        }
        return free;
    }

    /// <summary>
    /// How far the body can make way for an outline at a distance: where another one stands too near behind it, to the middle
    /// between the two.
    /// </summary>
    float Room(Vector2 normal, float distance, float share)
    {
        var behind = float.MaxValue;
        foreach (var outline in _near) behind = MathF.Min(behind, outline.Free(_at, normal, share));
        return MathF.Max(0, (behind - distance) / 2);
    }

    void Bounce(Vector2 normal, float depth, float stretch)
    {
        var into = -Vector2.Dot(_velocity, normal);
        if (into <= 0) return;
        // What gravity added since the moment of the touch would let the body bounce higher each time.
        _velocity -= _gravity * MathF.Min(stretch, depth / into);
        into = MathF.Max(0, -Vector2.Dot(_velocity, normal));
        _velocity += (1 + physics.Settings.Bounciness) * into * normal;
    }

    /// <summary>The way out for a centre that is right on the line, since something else has put it there.</summary>
    static Vector2 Inwards(EdgeCollider outline, Vector2 point, float share)
    {
        var way = outline.Origin(share) - point;
        var length = way.Length();
        return length > 1e-6f ? way / length : Vector2.UnitY;
    }
}
