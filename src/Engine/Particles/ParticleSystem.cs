namespace Spindrift.Engine;

/// <summary>
/// Emits many small pictures with a short life. Its settings may change while it plays. Lengths and
/// speeds are in the units of its object, so scaling the object scales the effect.
/// </summary>
public sealed partial class ParticleSystem : Drawable
{
    const float LongestStep = 0.05f;

    /// <summary>Seconds for which it emits.</summary>
    public float Duration = 1;

    public bool Loops;

    /// <summary>Whether it plays whenever it is switched on.</summary>
    public bool PlaysOnStart;

    /// <summary>Whether it goes on at time scale 0.</summary>
    public bool IsUnscaled;

    /// <summary>Whether particles stay where they are in the world when the object moves.</summary>
    public bool InWorld = true;

    public int MostParticles = 200;

    /// <summary>Particles per second.</summary>
    public float Rate;

    /// <summary>Number of particles emitted at once when it starts, and again with each loop.</summary>
    public int Burst;

    public FloatRange StartLifetime = 1;
    public FloatRange StartSpeed = 1;
    public FloatRange StartSize = 0.1f;

    /// <summary>Rotation in degrees, anticlockwise. Stretched particles point along their way instead.</summary>
    public FloatRange StartAngle = 0;

    /// <summary>Length of the picture along the particle's way, as a share of its size.</summary>
    public float Stretch = 1;

    /// <summary>Colour of new particles. A gradient is read over the system's time, from its start to its <see cref="Duration"/>.</summary>
    public MinMaxGradient StartColor = Color.White;

    /// <summary>Multiplies the start colour as a particle ages; null leaves it as it is.</summary>
    public MinMaxGradient? ColorOverLifetime;

    public Curve? SizeOverLifetime;

    /// <summary>Downward acceleration in units per second squared.</summary>
    public float Gravity;

    /// <summary>Share of the speed that is lost per second.</summary>
    public float Drag;

    public EmitShape Shape = new();
    public ParticleTrails? Trails;

    /// <summary>Name of a picture on the sheet; an unknown name gives a plain square.</summary>
    public string Picture = "dot";

    /// <summary>Draws the particles instead of the picture, if set.</summary>
    public ParticleMaterial? Material;

    /// <summary>Whether its colours are added to what is behind, as light is.</summary>
    public bool IsLight;

    Particle[] _particles = [];
    int _count;
    bool _isEmitting, _burstIsDue, _isByHand;
    float _owed;

    /// <summary>Whether it was played and still emits or has living particles.</summary>
    public bool IsPlaying { get; private set; }

    public int ParticleCount => _count;

    /// <summary>Seconds since it, or its current loop, began.</summary>
    public float Elapsed { get; private set; }

    /// <summary>Starts emitting at the end of this frame, from the beginning. A looping system that is already playing goes on.</summary>
    public void Play(bool withChildren = true)
    {
        Begin();
        if (withChildren) Below(Object, 0f, static (s, _) => s.Begin());
    }

    /// <summary>Stops emitting; with <paramref name="clear"/> the living particles are removed too.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        End(clear);
        if (withChildren) Below(Object, clear, static (s, clear) => s.End(clear));
    }

    /// <summary>Moves on by some seconds. From now on it only moves through this method, until it is played again.</summary>
    public void Simulate(float seconds, bool withChildren = true)
    {
        GoOnByHand(seconds);
        if (withChildren) Below(Object, seconds, static (s, seconds) => s.GoOnByHand(seconds));
    }

    protected internal override void Enable()
    {
        if (PlaysOnStart) Begin();
    }

    protected internal override void Disable() => End(clear: true);

    protected internal override void LateUpdate()
    {
        if ((_isEmitting || _count > 0) && !_isByHand) Advance(IsUnscaled ? Time.UnscaledDelta : Time.Delta);
    }

    void Begin()
    {
        _isByHand = false;
        if (!IsOn || (_isEmitting && Loops)) return;
        IsPlaying = _isEmitting = _burstIsDue = true;
        Elapsed = _owed = 0;
    }

    void End(bool clear)
    {
        IsPlaying = _isEmitting = false;
        if (clear) _count = 0;
    }

    void GoOnByHand(float seconds)
    {
        _isByHand = true;
        for (; seconds > 0; seconds -= LongestStep) Advance(MathF.Min(seconds, LongestStep));
    }

    void Advance(float seconds)
    {
        if (seconds <= 0) return;
        if (_count > 0) Move(seconds);
        if (_isEmitting) EmitBySettings(seconds);
        else if (_count == 0) IsPlaying = false;
    }

    void EmitBySettings(float seconds)
    {
        if (_burstIsDue)
        {
            _burstIsDue = false;
            Emit(default, Burst);
        }
        _owed += Rate * Math.Clamp(Duration - Elapsed, 0, seconds);
        var whole = (int)_owed;
        _owed -= whole;
        Emit(default, whole);
        Elapsed += seconds;
        if (Elapsed < Duration) return;
        _isEmitting = _burstIsDue = Loops;
        Elapsed = Loops && Duration > 0 ? Elapsed % Duration : Duration;
    }

    static void Below<T>(SceneObject o, T with, Action<ParticleSystem, T> tell)
    {
        for (var i = 0; i < o.Children.Count; i++)
        {
            var child = o.Children[i];
            if (child.Get<ParticleSystem>() is { } system) tell(system, with);
            Below(child, with, tell);
        }
    }
}
