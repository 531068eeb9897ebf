/*
 * Keeps the living particles packed in the first _count places of _particles. Emit adds at the
 * end; Move ages and moves them, closes the gaps left by the dead and then stores points for the
 * streaks. _custom and _ways run parallel to _particles: they stay empty until first needed, and
 * from then on MakeRoom, Shift and Emit must treat them together with it, or particles would get
 * each other's data.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Spindrift.Engine;

/// <summary>Stores and moves the particles, in the order in which they were emitted.</summary>
public sealed partial class ParticleSystem
{
    /// <summary>The number of points that are stored of a particle's way, for its streak.</summary>
    const int WayPoints = 8;

    // Effects have random numbers of their own, so that drawing them does not change how the game plays.
    sealed class Sparks
    {
        public readonly Random Random = new(1);
    }

    readonly Vector4[][] _custom = [[], []];
    Vector2[] _ways = [];
    /// <summary>
    /// One clock for the whole system: the living particles store their next point at the same
    /// moment.
    /// </summary>
    float _sinceWayPoint;

    /// <summary>Emits particles at once, whether the system plays or not. Returns how many there was room for.</summary>
    public int Emit(in EmitParams particle, int count = 1)
    {
        // If MostParticles is lowered below the living count, this turns negative and nothing is
        // emitted.
        count = Math.Min(count, MostParticles - _count);
        if (count <= 0 || !IsOn) return 0;
        MakeRoom(_count + count);
        var random = Game.Shared<Sparks>().Random;
        var world = View.Flat(Object.World);
        // Drawing cancels the object's transform for world particles, so its scale goes into their
        // size here; a scale of 2 by 8 gives 4.
        var scale = InWorld ? MathF.Sqrt(MathF.Abs(world.GetDeterminant())) : 1;
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(random.NextSingle() * Shape.Arc * MathF.PI / 180);
            var direction = new Vector2(cos, sin);
            // At thickness 1 the root spreads particles evenly over the area instead of crowding
            // the centre. With radius 2 and a draw of 0.25 the distance is then 1; with thickness
            // 0 it is 2 whatever the draw.
            var place = direction * (Shape.Radius * (1 - Shape.Thickness * (1 - MathF.Sqrt(random.NextSingle()))));
            if (InWorld)
            {
                direction = Vector2.TransformNormal(direction, world);      // its length is the object's scale
                // Around a given position only the offset is needed, so the object's own place is
                // left out.
                place = particle.Position is null ? Vector2.Transform(place, world) : Vector2.TransformNormal(place, world);
            }
            if (particle.Position is { } given) place = given.AsVector2() + (particle.AppliesShape ? place : Vector2.Zero);
            var size = StartSize.At(random.NextSingle());
            var dice = random.NextSingle();
            var speed = StartSpeed.At(random.NextSingle());
            var lifetime = StartLifetime.At(random.NextSingle());
            var angle = StartAngle.At(random.NextSingle());
            _particles[_count] = new Particle
            {
                Position = place,
                Velocity = particle.Velocity is { } velocity ? velocity.AsVector2() : direction * speed,
                Size = (particle.StartSize is { } own ? own.AsVector2() : new Vector2(size)) * scale,
                Color = particle.StartColor ?? StartColor.At(Duration > 0 ? MathF.Min(1, Elapsed / Duration) : 0, dice),
                Pace = 1 / MathF.Max(1e-4f, particle.StartLifetime ?? lifetime),
                Dice = random.NextSingle(),
                Angle = (particle.Angle ?? angle) * MathF.PI / 180,
            };
            // The slot may still hold the numbers of a dead particle.
            for (var stream = 0; stream < _custom.Length; stream++)
                if (_custom[stream].Length > 0) _custom[stream][_count] = default;
            if (_ways.Length > 0) Way(_count).Fill(place);
            _count++;
        }
        return count;
    }

    /// <summary>Reads four free numbers for each particle, oldest first. There are two such streams, 1 and 2.</summary>
    public void GetCustomData(int stream, List<Vector4> data)
    {
        CollectionsMarshal.SetCount(data, _count);
        var into = CollectionsMarshal.AsSpan(data);
        if (_custom[stream - 1] is { Length: > 0 } numbers) numbers.AsSpan(0, _count).CopyTo(into);
        else into.Clear();
    }

    public void SetCustomData(int stream, List<Vector4> data)
    {
        ref var numbers = ref _custom[stream - 1];
        // Grows to the full capacity, not just the living count, because Emit and Shift use
        // particle indices on it.
        if (numbers.Length < _particles.Length) Array.Resize(ref numbers, _particles.Length);
        CollectionsMarshal.AsSpan(data)[..Math.Min(data.Count, _count)].CopyTo(numbers);
    }

    void Move(float seconds)
    {
        var fall = Gravity == 0 ? 0 : Gravity * seconds * (InWorld ? Object.WorldScale.X : 1);
        // The power makes the loss independent of the step: a drag of 0.5 keeps 0.25 over two
        // seconds, in one step or in many.
        var keeps = Drag <= 0 ? 1 : MathF.Pow(MathF.Max(0, 1 - Drag), seconds);
        var alive = 0;
        var particles = _particles.AsSpan(0, _count);
        for (var i = 0; i < particles.Length; i++)
        {
            ref var p = ref particles[i];
            p.Age += p.Pace * seconds;
            if (p.Age >= 1) continue;
            p.Velocity = new Vector2(p.Velocity.X * keeps, p.Velocity.Y * keeps - fall);
            p.Position += p.Velocity * seconds;
            // Survivors move down in order, and alive is never above i, so no particle is
            // overwritten before it is read.
            if (alive != i) Shift(i, alive);
            alive++;
        }
        _count = alive;
        if (Trails != null) RememberWays(seconds);
    }

    void Shift(int from, int to)
    {
        _particles[to] = _particles[from];
        foreach (var numbers in _custom)
            if (numbers.Length > 0) numbers[to] = numbers[from];
        if (_ways.Length > 0) Way(from).CopyTo(Way(to));
    }

    void RememberWays(float seconds)
    {
        var known = _ways.Length > 0;
        if (!known) _ways = new Vector2[_particles.Length * WayPoints];
        _sinceWayPoint += seconds;
        var pause = Trails!.Lifetime / (WayPoints - 1);
        if (known && _sinceWayPoint < pause) return;
        // The remainder is carried over so that points keep their rhythm: with a pause of 0.1,
        // reaching 0.12 leaves 0.02.
        _sinceWayPoint = pause > 0 ? _sinceWayPoint % pause : 0;
        for (var i = 0; i < _count; i++)
        {
            var way = Way(i);
            if (!known) way.Fill(_particles[i].Position);
            way[..^1].CopyTo(way[1..]);
            way[0] = _particles[i].Position;
        }
    }

    Span<Vector2> Way(int particle) => _ways.AsSpan(particle * WayPoints, WayPoints);

    void MakeRoom(int count)
    {
        if (count <= _particles.Length) return;
        // Doubles up to the limit, for example 16, 32, 64, 128, 200. Emit has already cut the
        // count to that limit.
        var size = Math.Min(MostParticles, Math.Max(16, Math.Max(count, _particles.Length * 2)));
        Array.Resize(ref _particles, size);
        for (var stream = 0; stream < _custom.Length; stream++)
            if (_custom[stream].Length > 0) Array.Resize(ref _custom[stream], size);
        if (_ways.Length > 0) Array.Resize(ref _ways, size * WayPoints);
    }
}
