using System.Numerics;

namespace Spindrift.Modes;

/// <summary>Animates the parts of a chest along curves in real time, repeatedly or once up to a given time.</summary>
public sealed class DungeonChestAnimation : Component
{
    /// <summary>The curves of one part, relative to its original pose. A missing curve changes nothing.</summary>
    public sealed class Track(SceneObject target)
    {
        public float period = 7, delay;
        public Curve? x, y, rotation, scale, scaleY, alpha;

        readonly Vector2 _place = target.Box!.Place;
        readonly Vector3 _scale = target.Scale;
        readonly float _angle = target.Angle;
        readonly CanvasGroup _group = target.Get<CanvasGroup>() ?? target.AddNew<CanvasGroup>();

        internal void Sample(float time)
        {
            var t = ((time - delay) % period + period) % period;
            target.Box!.Place = _place + new Vector2(x?.At(t) ?? 0, y?.At(t) ?? 0);
            target.Scale = _scale * (scale?.At(t) ?? 1) * new Vector3(1, scaleY?.At(t) ?? 1, 1);
            if (rotation != null) target.Angle = _angle + rotation.At(t);
            if (alpha != null) _group.Alpha = alpha.At(t);
        }
    }

    public bool playOnEnable = true;

    double _startTime;
    float _speed, _stopAt, _hold;
    bool _isPlaying;
    Action? _onDone;

    public List<Track> Tracks { get; } = [];

    public void Play() => PlayOnce(float.PositiveInfinity, 1, 0, done: null);

    /// <param name="done">Called this many real seconds after the end, unless the animation was stopped or restarted before.</param>
    public void PlayOnce(float until, float speedMultiplier, float holdSeconds, Action? done)
    {
        (_stopAt, _speed, _hold, _onDone) = (until, MathF.Max(0.01f, speedMultiplier), holdSeconds, done);
        (_startTime, _isPlaying) = (Time.UnscaledNow, true);
        Sample(0);
    }

    public void Stop() => _isPlaying = false;

    public void StopClosed()
    {
        Stop();
        Sample(0);
    }

    public void Sample(float time)
    {
        foreach (var track in Tracks) track.Sample(time);
    }

    protected override void Enable()
    {
        if (playOnEnable) Play();
    }

    protected override void Update()
    {
        if (!_isPlaying) return;
        var time = (float)(Time.UnscaledNow - _startTime) * _speed;
        Sample(MathF.Min(time, _stopAt));
        if ((time - _stopAt) / _speed < _hold) return;
        Stop();
        Events.Tell(_onDone);
    }
}
