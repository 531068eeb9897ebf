using System.Numerics;

namespace Spindrift.Engine;

/// <summary>What one emitted particle has of its own; what is left null comes from the system's settings.</summary>
public struct EmitParams
{
    public Vector3? Position;
    public Vector3? Velocity;
    public Color? StartColor;
    public float? StartLifetime;

    /// <summary>Width, height and depth.</summary>
    public Vector3? StartSize;
}

/// <summary>The part of a circle that particles start from.</summary>
public sealed class EmitShape
{
    public float Radius;

    /// <summary>Degrees, anticlockwise from the object's x axis.</summary>
    public float Arc = 360;

    /// <summary>0: on the edge only; 1: anywhere inside.</summary>
    public float Thickness = 1;
}

/// <summary>A streak behind each particle.</summary>
public sealed class ParticleTrails
{
    /// <summary>Length as seconds of the particle's way.</summary>
    public float Lifetime = 0.2f;

    public float Width = 1;

    /// <summary>Takes the particle's own colour times the colours below.</summary>
    public bool InheritsColor = true;

    public MinMaxGradient ColorOverLifetime = Color.White;

    public MinMaxGradient ColorOverTrail = Color.White;
}

/// <summary>Many small pictures with a short life. Its public fields are its settings.</summary>
public sealed class ParticleSystem : Drawable
{
    public float Duration = 1;
    public bool Loops;
    public bool PlaysOnStart;

    /// <summary>Runs on at time scale 0.</summary>
    public bool IsUnscaled;

    /// <summary>Particles stay where they are in the world when the object moves.</summary>
    public bool InWorld = true;

    public int MostParticles = 200;

    /// <summary>Particles a second.</summary>
    public float Rate;

    /// <summary>Particles at once when it starts.</summary>
    public int Burst;

    public FloatRange StartLifetime = 1;
    public FloatRange StartSpeed = 1;
    public FloatRange StartSize = 0.1f;

    /// <summary>Length of the picture along its way, as a share of its size.</summary>
    public float Stretch = 1;

    public MinMaxGradient StartColor = Color.White;
    public MinMaxGradient? ColorOverLifetime;
    public Curve? SizeOverLifetime;

    /// <summary>Units per second squared, downwards.</summary>
    public float Gravity;

    /// <summary>Share of the speed that is lost in a second.</summary>
    public float Drag;

    public EmitShape Shape = new();
    public ParticleTrails? Trails;

    /// <summary>Name of the sheet's picture.</summary>
    public string Picture = "dot";

    /// <summary>Adds its light to what is behind.</summary>
    public bool IsLight;

    public bool IsPlaying => false;

    public int ParticleCount => 0;

    /// <summary>Starts emitting, children included.</summary>
    public void Play(bool withChildren = true) { }

    /// <summary>Stops emitting; with <paramref name="clear"/> the living particles go too.</summary>
    public void Stop(bool withChildren = true, bool clear = false) { }

    public void Emit(in EmitParams particle, int count = 1) { }

    /// <summary>Goes on by hand.</summary>
    public void Simulate(float seconds) { }

    /// <summary>Four free numbers for each particle, oldest first. There are two such streams, 1 and 2.</summary>
    public void GetCustomData(int stream, List<Vector4> data) => data.Clear();

    public void SetCustomData(int stream, List<Vector4> data) { }

    protected internal override void Draw(Painter painter) { }
}
