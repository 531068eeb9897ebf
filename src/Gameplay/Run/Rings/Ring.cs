using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The effect of an ability on a ring. The names are part of events.</summary>
public enum RingStatusType
{
    BASE = 0,
    FROST = 1,
    BURN = 2,
}

/// <summary>
/// One ring of a level: a rotating, shrinking line with an opening and hit points. Its radius is its scale along x, its centre the world's
/// origin. The level's owner calls <see cref="Process"/> every frame.
/// </summary>
public sealed partial class Ring : Component
{
    const float BombGrace = 0.5f;

    /// <summary>Copied from the ring's <see cref="RingModel"/>, which describes them.</summary>
    public bool m_useRotate, m_useRotateIfCurrent;

    public float m_rotateSpeed = 50;
    public bool m_useDecreaseScale, m_useDecreaseIfCurrent;
    public float m_decreaseSpeed = 1;
    public bool m_useAutoScaleCorrect;
    public float m_autoDecreaseSpeed = 1;
    public float m_minRadiusAutoDecrease = 2;
    public float m_space = 0.5f;
    public bool m_allowPlaceSpikes;
    public bool m_isBomb;
    public float m_bombDecreaseSpeed = 5;
    public float m_boom_time = 15;
    public float m_gapSize = 40;
    public bool m_isGate, m_isClock;
    public double m_hp = 1000;

    readonly RingColors _colors = new();
    SceneObject _view = null!;
    LineRenderer _line = null!;
    EdgeCollider? _edge;
    RingSlowEffect? _slowEffect;
    IRingLevelOwner _owner = null!;
    IGlobalVariables _globalVariables = null!;
    PlayerController? _lastAttacker;
    Vector3 _initialRotation, _initialScale;
    float _initialWidth, _bombTimer, _slowSpeedFactor = 1, _shrinkMultiplier = 1;
    bool _bombActivated, _bombHit, _gateHighlight, _deathCredited;

    public RingStatusType RingStatus { get; private set; }

    /// <summary>Whether the ring can be seen and hit.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Whether the ring has moved since it last appeared.</summary>
    public bool IsDirty { get; private set; }

    /// <summary>Whether it was the innermost ring with hit points left in the last frame.</summary>
    public bool IsCurrent { get; private set; }

    /// <summary>Whether the ring is frozen: it neither turns nor shrinks, and its bomb does not count down.</summary>
    public bool IsFrozen { get; private set; }

    /// <summary>The number of rings between this one and the ball. Distant ones are drawn darker.</summary>
    public int Depth
    {
        set
        {
            if (_line is RingLine line) line.Depth = value;
        }
    }

    /// <summary>The ring's index in the level when it was prepared.</summary>
    public int RingID { get; private set; }

    public double HP { get; private set; }

    public double HP_MAX { get; private set; }

    /// <summary>The hit points from the model.</summary>
    public double BakedHP => m_hp;

    /// <summary>The ring's radius.</summary>
    public float Scale => Object.Scale.X;

    /// <summary>The radius, or the one to which a ring grows that is still appearing.</summary>
    public float FullScale => _appears ? MathF.Max(Scale, _initialScale.X) : Scale;

    public Vector3 Position => Object.WorldPosition;

    public Quaternion Rotation => Object.WorldRotation;

    public SceneObject Transform => Object;

    /// <summary>The visible part of the ring, which moves when it is hit.</summary>
    public SceneObject ChildTransform => _view;

    public LineRenderer Line => _line;

    public bool AllowPlaceSpikes => m_allowPlaceSpikes;

    /// <summary>The width of the opening in degrees.</summary>
    public float GapSize => m_gapSize;

    public bool IsGate => m_isGate;

    public bool IsClock => m_isClock;

    /// <summary>Whether the bomb's countdown runs or has ended.</summary>
    public bool IsBombArmed => _bombActivated;

    /// <summary>Whether the bomb's countdown has ended and the ring rushes inwards.</summary>
    public bool IsBombExploding => m_isBomb && _bombActivated && _bombTimer < 0;

    public void ApplyModel(RingModel model)
    {
        m_hp = model.hp;
        m_useRotate = model.useRotate;
        m_useRotateIfCurrent = model.useRotateIfCurrent;
        m_rotateSpeed = model.rotateSpeed;
        m_useDecreaseScale = model.useDecreaseScale;
        m_useDecreaseIfCurrent = model.useDecreaseIfCurrent;
        m_decreaseSpeed = model.decreaseSpeed;
        m_useAutoScaleCorrect = model.useAutoScaleCorrect;
        m_autoDecreaseSpeed = model.autoDecreaseSpeed;
        m_minRadiusAutoDecrease = model.minRadiusAutoDecrease;
        m_space = model.space;
        m_allowPlaceSpikes = model.allowPlaceSpikes;
        m_isBomb = model.isBomb;
        m_isGate = model.isGate;
        m_isClock = model.isClock;
        m_bombDecreaseSpeed = model.bombDecreaseSpeed;
        m_boom_time = model.boomTime;
        m_gapSize = model.gapSize;
    }

    /// <summary>Prepares the ring for a run. It stays invisible until <see cref="ResetVisual"/>.</summary>
    public void Initialize(double hp, int index, IRingLevelOwner owner)
    {
        _view = Object.Children[0];
        _line = _view.Get<LineRenderer>()!;
        _edge = Object.Get<EdgeCollider>();
        _slowEffect = Object.Get<RingSlowEffect>();
        _globalVariables = Resolver.Need<IGlobalVariables>();
        _owner = owner;
        RingID = index;
        HP = HP_MAX = hp;

        _initialRotation = Object.Angles;
        _initialScale = Object.Scale;
        _initialWidth = _line.Width;
        _colors.Read(_line);
        _colors.SetFrost(side: null);
        _colors.SetBurn(side: null);
        SetVisible(false);
        StopFade();
        StopAnimation();
        _view.CancelTweens();
        (_view.Position, _view.Scale) = (Vector3.Zero, Vector3.One);

        IsCurrent = IsFrozen = IsDirty = IsActive = false;
        _gateHighlight = _bombActivated = _bombHit = _deathCredited = false;
        _lastAttacker = null;
        _slowSpeedFactor = _shrinkMultiplier = 1;
        RingStatus = RingStatusType.BASE;
        _slowEffect?.ResetForReuse();
    }

    /// <summary>Makes the ring visible and solid, or neither.</summary>
    public void Active(bool active)
    {
        SetVisible(active);
        IsActive = active;
        if (active) return;
        if (IsFrozen) ParticlesController.Instance?.StopFrostParticle(side: null);
        _slowEffect?.Stop();
    }

    /// <summary>Removes the hit points of a ring that the ball has escaped from. It does not count as destroyed.</summary>
    public void Kill()
    {
        HP = 0;
        _deathCredited = true;
    }

    public void FrostRing(bool activate, Color? side = null)
    {
        IsFrozen = activate;
        RingStatus = activate ? RingStatusType.FROST : RingStatusType.BASE;
        if (activate) _colors.SetFrost(side);
        ShowStatus();
    }

    /// <summary>Sets the ring on fire or puts it out. Fire thaws a frozen ring.</summary>
    public void BurnRing(bool activate, Color? side = null)
    {
        if (activate) IsFrozen = false;
        RingStatus = activate ? RingStatusType.BURN : RingStatusType.BASE;
        if (activate) _colors.SetBurn(side);
        ShowStatus();
    }

    /// <summary>Multiplies the ring's rotation and shrinking by the factor. The seconds are only those of the visible effect.</summary>
    public void SlowRing(bool activate, float seconds = 0, float speedFactor = 1, Color? side = null)
    {
        _slowSpeedFactor = activate ? speedFactor : 1;
        if (activate) _slowEffect?.Show(seconds, side);
        else _slowEffect?.Stop();
    }

    public void RestartBombTimer()
    {
        if (_bombActivated) _bombTimer = m_boom_time + BombGrace;
    }

    public void RestartExpiredBombTimer()
    {
        if (_bombTimer < 0) RestartBombTimer();
    }

    public void GrowRing(float amount) => Object.Scale += new Vector3(amount, amount, 0);

    /// <summary>Widens the ring if it is too close to the next one inside, whose radius is given.</summary>
    public void KeepOutside(float inner)
    {
        var least = m_space + inner;
        if (Scale < least) Object.Scale = new Vector3(least, least, 1);
    }

    /// <summary>The colour that the ring shows in a direction from its centre, in degrees.</summary>
    public Color ColorAt(float angle)
    {
        var fromEnd = (angle - Object.Angle - m_gapSize / 2) % 360;
        return _line.Gradient.At((fromEnd < 0 ? fromEnd + 360 : fromEnd) / (360 - m_gapSize));
    }

    /// <summary>A random point of the line, away from its ends, in the coordinates of <see cref="ChildTransform"/>.</summary>
    public Vector3 GetSpikePosition()
    {
        var points = _line.Points;
        if (points.Length > 5) return points[Dice.Range(3, points.Length - 3)];
        Log.Warning("There are too few points to get a position.", this);
        return Vector3.Zero;
    }

    void ShowStatus()
    {
        _colors.Show(_line, RingStatus);
        if (_line is not RingLine line) return;
        line.Marks &= ~(RingMarks.Frost | RingMarks.Burn);
        line.Marks |= RingStatus switch { RingStatusType.FROST => RingMarks.Frost, RingStatusType.BURN => RingMarks.Burn, _ => 0 };
    }

    void SetVisible(bool visible)
    {
        _line.Enabled = visible;
        if (_edge != null) _edge.Enabled = visible;
    }
}
