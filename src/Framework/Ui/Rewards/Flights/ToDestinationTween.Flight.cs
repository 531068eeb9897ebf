/*
 * Moves one object of a batch between its start and the target, and reports its landing to the
 * tween. Launch creates a Flight per object and sets From and Bursts, which must happen before the
 * first Step. The tween then calls Step every frame: it counts down the object's delay, calls
 * Begin once to fix path and duration, and lets Pose place the object until its time is up.
 */
using System.Numerics;

namespace Spindrift.Framework;

public sealed partial class ToDestinationTween
{
    /// <summary>The flight of one object.</summary>
    sealed class Flight(ToDestinationTween tween, FlyingRewardParametersPreset preset, SceneObject o, float delay, bool switchesObject)
    {
        const int LengthSteps = 1000;

        Vector3 _to, _side, _burst, _scale;
        float _wait = delay, _elapsed, _time;
        bool _hasBegun, _hasLanded;

        internal SceneObject Object => o;

        internal Vector3 From { get; set; }

        /// <summary>Whether it bursts away from the others at the start; not if it flies alone.</summary>
        internal bool Bursts { get; set; }

        /// <summary>Converts the preset's lengths to units of the object's parent.</summary>
        float Unit => o.Box is null ? 1 : Screen.Scale;

        /// <summary>Moves the object. Returns whether it needs another frame.</summary>
        internal bool Step(float seconds)
        {
            if (_hasLanded) return false;
            // A destroyed object counts as landed at once, so the batch can still end and a
            // notification due with the first object is not lost.
            if (Life.Alive(o))
            {
                if (_hasBegun) _elapsed += seconds;
                else if ((_wait -= seconds) > 0) return true;
                else Begin();
                // A duration of 0 gives t = 1 in the first step, without dividing by zero.
                Pose(_elapsed < _time ? _elapsed / _time : 1);
                if (_elapsed < _time) return true;
                if (switchesObject) o.ActiveSelf = false;
            }
            _hasLanded = true;
            tween.Landed(this);
            return false;
        }

        void Begin()
        {
            _hasBegun = true;
            if (switchesObject) o.ActiveSelf = true;
            _to = Aim() ?? From;
            var way = _to - From;
            var across = new Vector2(tween._useXZ ? -way.Z : -way.Y, way.X);
            // Chooses the sign that turns the side upwards or to the right. For a way of (-3, 1),
            // across is (-1, -3), which points down; X is not above 0, so it is negated to (1, 3).
            var isLeftTurn = MathF.Abs(way.X) > MathF.Abs(way.Y) ? way.X > 0 : way.Y < 0;
            if (across.Length() > 1e-5f) _side = OnSurface(Vector2.Normalize(across)) * (isLeftTurn != tween.IsReverse ? Unit : -Unit);
            if (Bursts && preset.burst > 0) _burst = OnSurface(Burst.Way()) * (preset.burst * Unit);
            // The curved path depends on _to and _side, so both must be set by now. A way of 900
            // at velocity 300 and a unit of 1.5 takes 2 seconds. The result replaces a duration
            // from SetSpeed.
            if (preset.velocity > 0)
                tween._flyTime = (preset.calculatePathAlongCurve ? PathLength() : way.Length()) / (preset.velocity * Unit);
            (_time, _scale) = (tween.FlyTime, o.Scale);
        }

        void Pose(float t)
        {
            // Once the destination is gone, the last known position stays the target.
            if (!tween._doNotTrack) _to = Aim() ?? _to;
            var way = _to - From;
            o.WorldPosition = At(t) + _burst * (Burst.Share(_elapsed) * (1 - t * t));
            o.Scale = Vector3.Lerp(_scale, preset.scaleTo, preset.scaleCurve.At(t));
            if ((tween._useRotation || preset.useRotation) && way.LengthSquared() >= 1e-10f)
                o.WorldRotation = Quaternion.Slerp(o.WorldRotation, Facing(way), t);
            // This replaces the rotation set above instead of adding to it.
            if (tween._useZRotation || preset.useZRotation)
            {
                // The rotation fades out towards the landing.
                var spun = Turn.AboutZ(float.RadiansToDegrees(preset.rotationCurve.At(t)));
                o.WorldRotation = Quaternion.Slerp(spun, way.Z < 0 ? Facing(-Vector3.UnitZ) : Quaternion.Identity, t);
            }
        }

        Vector3 At(float t) => Vector3.Lerp(From, _to, preset.moveCurve.At(tween.IsReverse ? 1 - t : t)) + _side * preset.flyCurve.At(t);

        /// <summary>The target position; null if there is no destination any more.</summary>
        Vector3? Aim() => tween._target is { } target
            ? Life.Alive(target) ? FlightLayer.PlaceOf(target, o) : null
            : tween._destination.Live()?.PlaceFor(o);

        float PathLength()
        {
            var (length, last) = (0f, At(0));
            for (var i = 1; i <= LengthSteps; i++)
            {
                var next = At((float)i / LengthSteps);
                (length, last) = (length + Vector3.Distance(last, next), next);
            }
            return length;
        }

        Vector3 OnSurface(Vector2 flat) => tween._useXZ ? new Vector3(flat.X, 0, flat.Y) : new Vector3(flat, 0);

        /// <summary>A rotation with the z axis along the path and no roll.</summary>
        static Quaternion Facing(Vector3 way) =>
            Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()), 0);
    }
}
