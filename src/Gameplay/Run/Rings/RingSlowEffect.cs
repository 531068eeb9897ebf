using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>A pulsing line over a ring that is slowed down.</summary>
public sealed class RingSlowEffect : Component
{
    const float Width = 0.4f;

    static readonly Curve s_pulse = new(new(0, 25), new(0.5f, 75), new(1, 25));

    public Material? effectMaterial;

    readonly Gradient _colors = new();
    LineRenderer? _line;
    Ring? _ring;
    Routine? _pulse;
    float _secondsLeft;
    Color _color = DuelSideTint.SlowRingDefault;

    /// <summary>Shows the line for the given number of seconds, counted from now.</summary>
    public void Show(float seconds, Color? side)
    {
        _line ??= CopyLine();
        _color = DuelSideTint.SlowRingColor(side);
        _line.Material?.Properties.Set("_Color", _color);
        _secondsLeft = seconds;
        _pulse ??= Run(Pulse(_line));
    }

    public void Stop()
    {
        if (_line is null) return;
        _pulse?.Stop();
        _pulse = null;
        _line.Enabled = false;
    }

    /// <summary>Resets the effect because the ring is reused, perhaps with another outline.</summary>
    internal void ResetForReuse()
    {
        Stop();
        if (_line != null) Game.Destroy(_line.Object);
        _line = null;
        _secondsLeft = 0;
    }

    IEnumerator Pulse(LineRenderer line)
    {
        line.Enabled = true;
        do
        {
            for (var share = 0f; share < 1;)
            {
                share += Time.Delta;
                _secondsLeft -= Time.Delta;
                Tint(s_pulse.At(MathF.Min(1, share)) / 255);
                yield return null;
            }
        }
        while (_secondsLeft > 0);
        _ring?.SlowRing(false);
    }

    LineRenderer CopyLine()
    {
        _ring = Object.Get<Ring>();
        var source = _ring!.Line;
        var copy = new LineRenderer
        {
            Material = effectMaterial.Live()?.Copy(), Width = Width, Gradient = _colors,
            Sorting = source.Sorting, Order = source.Order + 1, Enabled = false,
        };
        copy.SetPoints(source.Points);
        Tint(90f / 255);
        source.Object.Add(new SceneObject("Slow") { copy });
        return copy;
    }

    void Tint(float alpha) => _colors.SetKeys([new(_color, 0), new(_color, 1)], [new(alpha, 0), new(alpha, 1)]);
}
