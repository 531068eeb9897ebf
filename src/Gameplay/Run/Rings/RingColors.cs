using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// The colours that a ring's line shows: its own, those of frost and fire, and paler ones for the flash of a hit.
/// They are written into one gradient of the ring's own, so that the model keeps its colours.
/// </summary>
sealed class RingColors
{
    readonly Gradient _shown = new();
    Color[] _own = [], _ownPale = [];
    ColorKey[] _colors = [];
    AlphaKey[] _alphas = [];
    Color _frost, _frostPale, _burn, _burnPale;

    /// <summary>Reads the colours of a line that was just drawn.</summary>
    public void Read(LineRenderer line)
    {
        if (line.Gradient == _shown) return;        // the line still has this gradient, so it was not drawn again
        var source = line.Gradient;
        if (_own.Length != source.Colors.Length)
        {
            _own = new Color[source.Colors.Length];
            _ownPale = new Color[_own.Length];
        }
        _colors = source.ColorKeys;
        _alphas = source.AlphaKeys;
        for (var i = 0; i < _own.Length; i++)
        {
            _own[i] = _colors[i].Color;
            _ownPale[i] = Pale(_own[i]);
        }
        _shown.Mode = source.Mode;
    }

    public void SetFrost(Color? side)
    {
        _frost = DuelSideTint.FrostRingColor(side);
        _frostPale = Pale(_frost);
    }

    public void SetBurn(Color? side)
    {
        _burn = DuelSideTint.BurnRingColor(side);
        _burnPale = Pale(_burn);
    }

    public void Show(LineRenderer line, RingStatusType status) => Flash(line, status, 1);

    /// <summary>Shows the flash of a hit, from pale at 0 to the colours of the status at 1.</summary>
    public void Flash(LineRenderer line, RingStatusType status, float share)
    {
        for (var i = 0; i < _colors.Length; i++)
        {
            var (pale, full) = status switch
            {
                RingStatusType.FROST => (_frostPale, _frost),
                RingStatusType.BURN => (_burnPale, _burn),
                _ => (_ownPale[i], _own[i]),
            };
            _colors[i] = _colors[i] with { Color = Color.Mix(pale, full, share) };
        }
        Apply(line);
    }

    public void ShowOnly(LineRenderer line, Color color)
    {
        for (var i = 0; i < _colors.Length; i++) _colors[i] = _colors[i] with { Color = color };
        Apply(line);
    }

    void Apply(LineRenderer line)
    {
        _shown.SetKeys(_colors, _alphas);
        line.Gradient = _shown;
    }

    static Color Pale(Color color)
    {
        var (hue, saturation, value) = color.ToHsv();
        return Color.Hsv(hue, saturation / 2, value);
    }
}
