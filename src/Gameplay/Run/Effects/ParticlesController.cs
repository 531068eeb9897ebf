using System.Collections;
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Plays the particle effects of a run. Both balls of a duel can use the same effect, so each side gets tinted copies when they are first
/// needed. Without a side the effects play as they are.
/// </summary>
public sealed class ParticlesController : Component
{
    /// <summary>The depth of the effects, in front of the rings.</summary>
    const float Depth = -1;

    const float BurstFrom = 15, BurstOver = 330, BurstParticlesPerUnit = 40;

    sealed class Shared
    {
        public ParticlesController? Instance;
    }

    public required ParticleSystem m_particleDestroyer, m_particleTouch, m_particlePlayerDestroy, m_particlePlayerFree;
    public required ParticleSystem m_particleSpikeDestroy, m_particleCloneGreen, m_particleClonePink, m_particleCrit, m_particleCritText;

    /// <summary>The parent of both critical effects.</summary>
    public required SceneObject m_particleCritTransform;

    public required ParticleSystem m_particleShockwave, m_particleLightingChain, m_particlePlayerBomb;

    /// <summary>
    /// The particles of frost and fire, which follow the ring's shape. The first of each list is played and contains the others.
    /// </summary>
    public required List<ParticleSystem> m_particlesFrost, m_particlesBurn;

    public required ParticleSystem m_particleBurnExplosion;

    readonly Dictionary<(SceneObject Root, Color Side), SceneObject> _sideRoots = [];
    readonly Dictionary<(Component Part, Color Side), Component> _sideParts = [];

    public static ParticlesController? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Plays sparks that fly back towards the middle of the rings.</summary>
    public void PlayTouchParticle(float x, float y)
    {
        m_particleTouch.Object.Angle = MathF.Atan2(-y, -x) * (180 / MathF.PI) - m_particleTouch.Shape.Arc / 2;
        PlayAt(m_particleTouch, x, y);
    }

    public void PlayPlayerDestroyParticle(float x, float y)
    {
        CameraShake.Push(0.31f, 0.4f);
        PlayAt(m_particlePlayerDestroy, x, y);
        Run(StandStill(frames: 3));
    }

    /// <summary>Plays the ball's light fading away, after the last ring is gone.</summary>
    public void PlayPlayerFreeParticle(float x, float y) => PlayAt(m_particlePlayerFree, x, y);

    public void PlaySpikeDestroyParticle(float x, float y, float scale)
    {
        m_particleSpikeDestroy.Object.Scale = new Vector3(scale);
        PlayAt(m_particleSpikeDestroy, x, y);
    }

    public void PlayCloneGreenParticle(float x, float y) => PlayAt(m_particleCloneGreen, x, y);

    public void PlayClonePinkParticle(float x, float y) => PlayAt(m_particleClonePink, x, y);

    /// <summary>Plays a burst along a whole ring, in the ring's colours if it is given.</summary>
    public void PlayDestroyerParticle(float radius, Ring? ring = null)
    {
        CameraShake.Push(0.07f, 0.12f);
        var count = (int)MathF.Floor(BurstParticlesPerUnit * radius) + 1;
        var step = count > 1 ? BurstOver / (count - 1) : 0;
        for (var i = 0; i < count; i++)
        {
            var angle = BurstFrom + i * step;
            var (sin, cos) = MathF.SinCos(angle * (MathF.PI / 180));
            var outward = new Vector3(cos, sin, 0);
            m_particleDestroyer.Emit(new EmitParams
            {
                Position = outward * radius,
                Velocity = outward * m_particleDestroyer.StartSpeed.Draw(),
                StartSize = new Vector3(m_particleDestroyer.StartSize.Draw()),
                StartColor = ring is null ? null : Color.Mix(ring.ColorAt(angle), Palette.Lamp, i % 3 * 0.3f),
            });
        }
    }

    public void PlayCritParticle(Vector2 position, Vector2 direction, Color? side)
    {
        var root = SideRoot(m_particleCritTransform, side, create: true)!;
        root.Angle = direction.Length() < 1e-5f ? 90 : MathF.Atan2(direction.Y, direction.X) * (180 / MathF.PI) + 90;
        root.WorldPosition = new Vector3(position, Depth);
        InSide(m_particleCrit, m_particleCritTransform, side, create: true)!.Play();
        PlayAt(InSide(m_particleCritText, m_particleCritTransform, side, create: true)!, position.X, position.Y);
    }

    public void PlayShockwave(Color? side) => InSide(m_particleShockwave, m_particleShockwave.Object, side, create: true)!.Play();

    public void PlayLightingChainParticle(Vector3 position, Color? side) => PlayAt(m_particleLightingChain, position, side);

    public void PlayPlayerBombParticle(Vector3 position, Color? side)
    {
        CameraShake.Push(0.23f, 0.35f);
        PlayAt(m_particlePlayerBomb, position, side);
    }

    public void PlayExplosionParticle(Vector3 position, Color? side) => PlayAt(m_particleBurnExplosion, position, side);

    public void PlayFrostParticle(float radius, float gap, Quaternion rotation, Color? side)
    {
        FitToRing(m_particlesFrost, radius, gap, rotation, side);
        InSide(m_particlesFrost[0], m_particlesFrost[0].Object, side, create: true)!.Play();
    }

    public void StopFrostParticle(Color? side) => InSide(m_particlesFrost[0], m_particlesFrost[0].Object, side, create: false)?.Stop();

    public void PlayBurnParticle(float radius, float gap, Quaternion rotation, Color? side)
    {
        UpdateBurnRotation(radius, gap, rotation, side);
        InSide(m_particlesBurn[0], m_particlesBurn[0].Object, side, create: true)!.Play();
    }

    /// <summary>Moves the flames with a ring that turns and shrinks.</summary>
    public void UpdateBurnRotation(float radius, float gap, Quaternion rotation, Color? side) =>
        FitToRing(m_particlesBurn, radius, gap, rotation, side);

    public void StopBurnParticle(Color? side) => InSide(m_particlesBurn[0], m_particlesBurn[0].Object, side, create: false)?.Stop();

    /// <summary>
    /// The effect for a side: the root itself without a side, otherwise its copy in the side's colour. Null if there is none and <paramref
    /// name="create"/> is false.
    /// </summary>
    public SceneObject? SideRoot(SceneObject root, Color? side, bool create)
    {
        if (side is not { } color) return root;
        if (_sideRoots.TryGetValue((root, color), out var known) && Life.Alive(known)) return known;
        if (!create) return null;
        var copy = root.Copy();
        copy.Name = $"{root.Name} ({color.ToHex()})";
        DuelSideTint.Apply(copy, color);
        root.Parent!.Add(copy);
        foreach (var particles in copy.AllBelow<ParticleSystem>(inactive: true)) particles.Stop(withChildren: false, clear: true);
        return _sideRoots[(root, color)] = copy;
    }

    /// <summary>The part of the side's copy that corresponds to the given part of the root.</summary>
    public T? InSide<T>(T part, SceneObject root, Color? side, bool create) where T : Component
    {
        if (side is not { } color || (part.Object != root && !part.Object.IsBelow(root))) return part;
        if (SideRoot(root, side, create) is not { } copy) return null;
        if (_sideParts.TryGetValue((part, color), out var known) && Life.Alive(known)) return (T)known;
        var found = Counterpart(part.Object, root, copy).Get<T>();
        if (found != null) _sideParts[(part, color)] = found;
        return found;
    }

    protected override void Wake() => Game.Shared<Shared>().Instance = this;

    protected override void Disable() => Resolver.Find<ITimeScale>()?.Remove(this);

    /// <summary>Stops the game for some frames, once the first light of the burst is visible.</summary>
    IEnumerator StandStill(int frames)
    {
        yield return null;
        Resolver.Find<ITimeScale>()?.Set(this, 0);
        for (; frames > 0; frames--) yield return null;
        Resolver.Find<ITimeScale>()?.Remove(this);
    }

    static SceneObject Counterpart(SceneObject o, SceneObject root, SceneObject copy) =>
        o == root ? copy : Counterpart(o.Parent!, root, copy).Children[o.SiblingIndex];

    static void PlayAt(ParticleSystem particles, float x, float y)
    {
        particles.Object.WorldPosition = new Vector3(x, y, Depth);
        particles.Play();
    }

    void PlayAt(ParticleSystem particles, Vector3 position, Color? side)
    {
        var own = InSide(particles, particles.Object, side, create: true)!;
        own.Object.WorldPosition = position;
        own.Play();
    }

    void FitToRing(List<ParticleSystem> systems, float radius, float gap, Quaternion rotation, Color? side)
    {
        var root = systems[0].Object;
        SideRoot(root, side, create: true)!.WorldRotation =
            rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, gap / 2 * (MathF.PI / 180));
        foreach (var system in systems)
        {
            var own = InSide(system, root, side, create: true)!;
            own.Shape.Arc = 360 - gap;
            own.Shape.Radius = radius;
        }
    }
}
