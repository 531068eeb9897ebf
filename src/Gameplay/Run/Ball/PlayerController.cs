using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// The ball. It gains speed with every bounce up to a cap, hits the rings that it touches, and carries the abilities of the
/// cards that were taken. In a duel a second one, with fixed damage, plays for the rival.
/// </summary>
public sealed partial class PlayerController : Component, IContacts
{
    internal const float StartScale = 0.32f;

    const float TouchOffset = 0.36f, Slowest = 1e-5f;

    public BallTuning m_tuning = new();

    /// <summary>The speed that a bounce adds while an ability overrides the tuning; otherwise null.</summary>
    public float? m_speedBoost;

    public float m_startedScale = StartScale;

    /// <summary>The plain ball, hidden while an ability brings its own picture of the ball.</summary>
    public BallLook? m_baseImage;

    /// <summary>For each card id, a function that makes an object with a <see cref="CardAbility"/>.</summary>
    public Func<SceneObject>?[] m_cardAbilities = [];

    public bool IsDuelBot;
    public float DuelBotFixedDamage, DuelBotDamageMultiplier = 1;

    Body _rb = null!;
    CircleCollider _circleCollider = null!;
    Vector3 _startPos;
    float _addMaxSpeed;

    public IRingLevelOwner Owner { get; private set; } = null!;

    public Vector3 Position => Object.WorldPosition;

    public Vector3 Velocity => new(_rb.Velocity, 0);

    public float Scale => Object.Scale.X;

    /// <summary>The colour of the ball's side in a duel; null outside of duels.</summary>
    public Color? DuelSideColor { get; set; }

    public float BaseDamage => IsDuelBot ? DuelBotFixedDamage * DuelBotDamageMultiplier * _duelBotDamageCardBonus : GameManager.SDamage;

    public void Initialize(IRingLevelOwner owner)
    {
        Prepare(owner);
        Activate(false);
        ResetPlayer();
        GameManager.s_damageCardBonus = GameManager.s_cashIncomeCardBonus = 1;
    }

    public void InitializeAsDuelBot(IRingLevelOwner owner)
    {
        Prepare(owner);
        ResetPlayer();
    }

    /// <summary>Puts the ball back to its start and pushes it in a random direction.</summary>
    public void ResetPlayer()
    {
        Object.Position = _startPos;
        Object.Scale = new Vector3(m_startedScale, m_startedScale, 1);
        FitCollider();
        _rb.Simulated = true;
        _rb.Velocity = Object.Game!.Random.Direction() * m_tuning.startSpeed;
    }

    public void Activate(bool active)
    {
        Object.ActiveSelf = active;
        if (active) Ember.Instance?.GiveWay();
        for (var i = 0; i < _activeAbilities.Count; i++) Guarded.On(_activeAbilities[i], static ability => ability.Clear());
    }

    /// <summary>Plays the effects for a lost ball.</summary>
    public void Shatter()
    {
        ClearView();
        Ember.Instance?.RunOut(Position, DuelSideColor);
        ParticlesController.Instance?.PlayPlayerDestroyParticle(Position.X, Position.Y);
        Guarded.Call<IVibrationSystem>(static v => v.PlayVibration(VibrationPresetType.Warning));
        Guarded.Call<IAudioSystem>(static a => a.PlaySFX(RunSounds.BallDestroyed));
    }

    /// <summary>Plays the effects for a ball that no ring holds any more.</summary>
    public void FlyFree()
    {
        ClearView();
        Ember.Instance?.FlyAway(Position, Velocity, DuelSideColor);
        ParticlesController.Instance?.PlayPlayerFreeParticle(Position.X, Position.Y);
    }

    public void SetGravityScale(float scale) => _rb.GravityScale = scale;

    public void SetPosition(float x, float y) => Object.Position = new Vector3(x, y, 0);

    /// <summary>Colours the ball for its side in a duel.</summary>
    public void SetPowerTint(Color color)
    {
        if (m_baseImage.Live() is { } picture) picture.Tint = color;
        DuelSideColor = color;
    }

    /// <summary>Lets the ball accelerate faster and reach a higher speed while an ability is active.</summary>
    public void UpdateBallSpeed(bool accelerate, float acceleration, float addedCap)
    {
        m_speedBoost = accelerate ? acceleration : null;
        _addMaxSpeed = accelerate ? addedCap : 0;
    }

    public void ContactEntered(in Contact contact)
    {
        SetSpeed(Direction(_rb.Velocity));
        var toBall = Direction(Flat(Position) - contact.Point);
        var touch = contact.Point + toBall * TouchOffset;
        ParticlesController.Instance?.PlayTouchParticle(touch.X, touch.Y);
        FitCollider();
        Guarded.Call<IVibrationSystem>(static v => v.PlayVibration(VibrationPresetType.LightImpact));
        Bounce(contact.Object);
    }

    public void ContactStays(in Contact contact)
    {
        var direction = Direction(_rb.Velocity);
        SetSpeed(Direction(direction + (contact.Normal - direction) * m_tuning.turnAway));
    }

    protected override void FixedStep() => StayInside();

    protected override void Update()
    {
        for (var i = 0; i < _activeAbilities.Count; i++) Guarded.On(_activeAbilities[i], static ability => ability.OnUpdate());
    }

    /// <summary>Removes numbers and notes, so that nothing covers the last moment.</summary>
    static void ClearView()
    {
        HitSums.Instance?.Clear();
        Guarded.On(RunHud.Texts, static texts => texts.Clear());
        Guarded.Call<IVFXSystem>(static effects => effects.Discard(Currency.Cash));
    }

    void Prepare(IRingLevelOwner owner)
    {
        Owner = owner;
        // These settings apply to the whole physics world of the run, in which nothing but balls moves.
        Object.Game!.Physics.Settings = new PhysicsSettings(m_tuning.gravity, m_tuning.bounciness);
        _rb = Object.Get<Body>()!;
        _circleCollider = Object.Get<CircleCollider>()!;
        _startPos = Object.Position;
    }

    void Bounce(SceneObject other)
    {
        if (!Object.Active) return;
        if (other.Tag == "Ring" && other.Get<Ring>() is { } ring)
        {
            Hit(ring);
            if (!Object.Active) return;             // the hit ended the run
        }
        for (var i = 0; i < _activeAbilities.Count; i++)
            Guarded.On(_activeAbilities[i], other, static (ability, other) => ability.OnBounce(other));
    }

    void Hit(Ring ring)
    {
        if (!IsDuelBot) RunEvents.Send(GameplayEvents.BallBounced);
        var damage = BaseDamage;
        var crit = !IsDuelBot && GameManager.SCritChance > Dice.Range(0, 100);
        if (crit)
        {
            damage *= GameManager.SCritFactor;
            ParticlesController.Instance?.PlayCritParticle(Flat(Position), _rb.Velocity, DuelSideColor);
        }
        if (IsDuelBot)
        {
            Owner.OnDuelBotBounce();
            Guarded.Call<IAudioSystem>(static a => a.PlaySFX(RunSounds.BallHit));
        }
        var onRing = new Vector3(Direction(Flat(Position)) * ring.Scale, 0);
        ring.Hit(damage, Position, onRing, player: !IsDuelBot, crit, grantsExperience: !IsDuelBot, attacker: this);
    }

    /// <summary>Puts a ball that is outside of all rings back on the outermost one.</summary>
    void StayInside()
    {
        if (Owner is null) return;
        var radius = 0f;
        foreach (var ring in Owner.Rings)
            if (ring.HP > 0 && ring.IsActive) radius = MathF.Max(radius, ring.Scale);
        if (radius <= 0) return;
        var at = Flat(Position);
        if (at.LengthSquared() <= radius * radius) return;

        var outward = Direction(at);
        SetPosition(outward.X * radius, outward.Y * radius);
        var speed = Vector2.Dot(_rb.Velocity, outward);
        if (speed > 0) _rb.Velocity -= 2 * speed * outward;
    }

    void SetSpeed(Vector2 direction)
    {
        var speed = _rb.Velocity.Length();
        var cap = GameManager.SSpeed + _addMaxSpeed;
        _rb.Velocity = direction * MathF.Min(speed + (m_speedBoost ?? m_tuning.speedBoost), cap);
    }

    /// <summary>Sets the collider so that it reaches 0.04 units beyond the ball's edge at any scale.</summary>
    void FitCollider() => _circleCollider.Radius = 0.125f / (Scale / StartScale) + 1;

    static Vector2 Flat(Vector3 at) => new(at.X, at.Y);

    static Vector2 Direction(Vector2 way)
    {
        var length = way.Length();
        return length < Slowest ? Vector2.Zero : way / length;
    }
}
