using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Makes a button pulse gently while the player can afford it. The pulse fades in and out, so that the size never jumps.</summary>
public sealed class UpgradeAffordPulse : Component
{
    /// <summary>The growth as a share of the size, the seconds of one pulse, and the seconds of fading in and out.</summary>
    public float m_amplitude = 0.025f, m_period = 1.8f, m_fadeDuration = 0.4f;

    bool _active;
    float _time, _weight;

    public void SetActive(bool active) => _active = active;

    protected override void Update()
    {
        var step = m_fadeDuration > 0 ? Time.UnscaledDelta / m_fadeDuration : 1;
        _weight = m_amplitude > 0 && m_period > 0 ? Math.Clamp(_weight + (_active ? step : -step), 0, 1) : 0;
        _time = _weight > 0 ? (_time + Time.UnscaledDelta) % m_period : 0;
        var breath = _weight > 0 ? 0.5f - 0.5f * MathF.Cos(MathF.Tau * _time / m_period) : 0;
        Resize(1 + _weight * _weight * (3 - 2 * _weight) * m_amplitude * breath);
    }

    protected override void Disable()
    {
        _time = _weight = 0;
        Resize(1);
    }

    void Resize(float size)
    {
        if (Object.Scale.X != size) Object.Scale = new Vector3(size, size, 1);
    }
}
