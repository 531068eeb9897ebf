using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>A ring's motion: it turns, shrinks, keeps its distance from the next ring and, if it is a bomb, counts down.</summary>
public sealed partial class Ring
{
    /// <summary>At this radius and below, the ring shrinks twice as fast.</summary>
    const float SmallRadius = 0.75f;

    /// <summary>Multiplies the shrinking: above 1 when the ball stays too long inside this ring, otherwise 1.</summary>
    public void SetShrinkMultiplier(float multiplier) => _shrinkMultiplier = multiplier;

    /// <summary>Advances the ring by one frame.</summary>
    /// <param name="isCurrent">Whether it is the innermost ring with hit points left.</param>
    /// <param name="inner">The radius of the next ring inside that is still there.</param>
    /// <param name="reached">Whether all rings from the current one up to here have shrunk by themselves. Updated for this ring.</param>
    public void Process(bool isCurrent, float inner, ref bool reached)
    {
        IsCurrent = isCurrent;
        if (!IsActive || IsFrozen) return;
        var seconds = Time.Delta;
        if (m_useRotate && (!m_useRotateIfCurrent || isCurrent)) Turn(-m_rotateSpeed * _slowSpeedFactor * seconds);

        var before = Object.Scale;
        var scale = before;
        if (m_useDecreaseScale && (!m_useDecreaseIfCurrent || isCurrent))
        {
            var speed = before.X <= SmallRadius ? 2 * m_decreaseSpeed : m_decreaseSpeed;
            scale -= new Vector3(_shrinkMultiplier * speed * _slowSpeedFactor * seconds);
        }
        if (m_useAutoScaleCorrect)
        {
            reached = reached && scale.X > m_minRadiusAutoDecrease;
            if (reached) scale -= new Vector3(m_autoDecreaseSpeed * _slowSpeedFactor * seconds);
        }
        if (scale.X < m_space + inner) scale = new Vector3(m_space + inner, m_space + inner, 1);
        if (m_isBomb) ProcessBomb(isCurrent, seconds, ref scale);

        if (scale == before) return;
        Object.Scale = scale;
        IsDirty = true;
    }

    void ProcessBomb(bool isCurrent, float seconds, ref Vector3 scale)
    {
        if (_bombHit && isCurrent && !_bombActivated)
        {
            _bombActivated = true;
            _bombTimer = m_boom_time + BombGrace;
        }
        if (!_bombActivated) return;
        _bombTimer -= seconds;
        var light = Math.Clamp(MathF.Sin(MathF.PI * (_bombTimer % 1)), 0, 1);
        var color = new Color(1, 0.25f + 0.75f * light, light);
        _colors.ShowOnly(_line, color);
        LevelInfoController.Instance?.SetLevelInfoBombTime(MathF.Truncate(_bombTimer), color);
        if (_bombTimer < 0) scale -= new Vector3(m_bombDecreaseSpeed * seconds);
    }

    void Turn(float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * (MathF.PI / 180));
        Object.Rotation = Quaternion.Normalize(Object.Rotation * turn);
        IsDirty = true;
    }
}
