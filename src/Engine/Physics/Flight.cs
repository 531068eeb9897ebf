using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Moves a body through one step, in stretches. None is longer than the distance to the nearest
/// outline, counting how fast the two can approach, so the body's centre never gets to the other side.
/// </summary>
sealed class Flight(Physics physics)
{
    /// <summary>
    /// The most stretches in a step, a hundred times what play needs. A body that has used them up
    /// rests until the next step, so that no speed can make a step endless.
    /// </summary>
    const int MostStretches = 1000;

    /// <summary>Close to an outline a stretch takes this share of the distance that is left.</summary>
    const float Fine = 1 / 8f;

    /// <summary>The shortest stretch, in radii, for bodies that touch something or are squeezed.</summary>
    const float Shortest = 0.01f;

    /// <summary>Closer than this, in radii, is a touch. A body that has just bounced off is exactly one radius away.</summary>
    const float Touching = 0.9999f;

    readonly List<EdgeCollider> _near = [];
    Vector2 _at, _velocity, _gravity;
    float _radius, _path;

    /// <summary>Moves a body, notes the outlines that it touches and returns its new position.</summary>
    internal Vector2 Run(Body body, Vector2 from, float radius, float seconds)
    {
        _at = from;
        _velocity = body.Velocity;
        _gravity = new Vector2(0, -physics.Settings.Gravity * body.GravityScale);
        _radius = radius;
        _path = (_velocity.Length() + _gravity.Length() * seconds) * seconds;
        if (_radius > 0) FindNear(body);
        if (_near.Count == 0) Advance(seconds);
        else RunPastOutlines(body, seconds);
        _near.Clear();
        body.Velocity = _velocity;
        return _at;
    }

    void FindNear(Body body)
    {
        foreach (var outline in physics.Outlines)
            if (!outline.IsTrigger && outline.IsNear(_at, _radius + _path) && !physics.IsIgnored(body.Shape, outline)) _near.Add(outline);
    }

    void RunPastOutlines(Body body, float seconds)
    {
        var free = 0f;
        var gone = 0f;
        for (var i = 1; gone < 1; i++)
        {
            var stretch = MathF.Min(free, 1 - gone);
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

    /// <summary>Bounces off what is touched after a share of the step. Returns the share for which the body can safely go on.</summary>
    float Meet(Body body, float share, float stretch)
    {
        var free = 1f;
        foreach (var outline in _near)
        {
            var pose = outline.After(share);
            var band = outline.ToBand(pose, _at) - _radius;
            if (band > _radius * Fine)
            {
                free = MathF.Min(free, band / (_path + outline.Moved));
                continue;
            }
            var point = outline.Nearest(pose, _at);
            var away = _at - point;
            var distance = away.Length();
            var way = MathF.Max(distance - _radius, MathF.Max(distance * Fine, _radius * Shortest));
            if (distance < _radius * Touching)
            {
                var normal = distance > 1e-6f ? away / distance : Inwards(pose, point);
                var depth = _radius - distance;
                _at += normal * MathF.Min(depth, Room(normal, distance, share));
                Bounce(normal, depth, stretch);
                physics.Note(body, new Contact(outline, point, normal));
                way = stretch > 0 ? 0 : _radius * Shortest;         // first look round again from the new place
            }
            free = MathF.Min(free, way / (_path + outline.Moved + outline.Turned));
        }
        return free;
    }

    /// <summary>
    /// How far the body can give way to an outline. If another outline stands close behind it, that is half way between the two.
    /// </summary>
    float Room(Vector2 normal, float distance, float share)
    {
        var behind = float.MaxValue;
        foreach (var outline in _near) behind = MathF.Min(behind, outline.Free(outline.After(share), _at, normal));
        return MathF.Max(0, (behind - distance) / 2);
    }

    void Bounce(Vector2 normal, float depth, float stretch)
    {
        var into = -Vector2.Dot(_velocity, normal);
        if (into <= 0) return;
        // Without this, the speed that gravity has added since the moment of the touch would make each bounce higher.
        _velocity -= _gravity * MathF.Min(stretch, depth / into);
        into = MathF.Max(0, -Vector2.Dot(_velocity, normal));
        _velocity += (1 + physics.Settings.Bounciness) * into * normal;
    }

    /// <summary>A way out for a body that was placed exactly on the line.</summary>
    static Vector2 Inwards(in Pose outline, Vector2 point)
    {
        var way = outline.At - point;
        var length = way.Length();
        return length > 1e-6f ? way / length : Vector2.UnitY;
    }
}
