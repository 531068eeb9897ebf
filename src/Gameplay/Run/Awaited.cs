using Spindrift.Engine;

namespace Spindrift.Gameplay;

// The few things that building a level asks of a run, until the run itself stands here.

/// <summary>How the ring behaves, copied from its model. Speeds are in degrees and scale per second.</summary>
public sealed partial class Ring
{
    public bool m_useRotate;
    public bool m_useRotateIfCurrent;
    public float m_rotateSpeed = 50;
    public bool m_useDecreaseScale;
    public bool m_useDecreaseIfCurrent;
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
    public bool m_isGate;
    public bool m_isClock;
    public double m_hp = 1000;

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
        m_bombDecreaseSpeed = model.bombDecreaseSpeed;
        m_boom_time = model.boomTime;
        m_gapSize = model.gapSize;
        m_isGate = model.isGate;
        m_isClock = model.isClock;
    }
}

/// <summary>Marks what the ball bounces on as a ring.</summary>
public sealed class RingCollision : Component;

/// <summary>The overlay of a ring that is slowed.</summary>
public sealed partial class RingSlowEffect : Component
{
    public Material? effectMaterial;
}

/// <summary>Runs a level from its start to its end.</summary>
public sealed partial class LevelManager : Component;
