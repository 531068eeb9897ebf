namespace Spindrift.Meta;

/// <summary>Cycles the coloured component of its object smoothly through a list of colours.</summary>
public sealed class GradientColorCycler : Component
{
    /// <summary>The colours of the cycle. With fewer than two, nothing changes.</summary>
    public Color[] colors = [];

    public float secondsPerColor = 1.5f;

    IColored? _target;
    float _t;

    protected override void Wake() => _target = Object.Get<IColored>();

    protected override void Enable() => _t = 0;

    protected override void Update()
    {
        if (_target is null || colors.Length < 2 || secondsPerColor <= 0) return;
        _t = (_t + Time.UnscaledDelta / secondsPerColor) % colors.Length;
        var index = (int)_t;
        _target.Color = Color.Mix(colors[index], colors[(index + 1) % colors.Length], _t - index);
    }
}
