namespace Spindrift.Engine;

public readonly record struct ColorKey(Color Color, float Time);

public readonly record struct AlphaKey(float Alpha, float Time);

/// <summary>How a gradient mixes its colours. The numbers are stored in level files.</summary>
public enum GradientMode
{
    /// <summary>Colours run into each other.</summary>
    Blended = 0,

    /// <summary>Each key's colour holds up to the next key.</summary>
    Stepped = 1,

    /// <summary>Blended so that it looks even to the eye.</summary>
    Perceptual = 2,
}

/// <summary>Colours over times 0 to 1, given by up to 8 colour keys and 8 alpha keys.</summary>
public sealed class Gradient
{
    public const int MostKeys = 8;

    static readonly ColorKey[] s_white = [new(Color.White, 0)];
    static readonly AlphaKey[] s_opaque = [new(1, 0)];

    ColorKey[] _colors = [new(Color.White, 0), new(Color.White, 1)];
    AlphaKey[] _alphas = [new(1, 0), new(1, 1)];

    public Gradient() { }

    public Gradient(Color from, Color to) => SetKeys([new(from, 0), new(to, 1)], [new(from.A, 0), new(to.A, 1)]);

    public GradientMode Mode
    {
        get;
        set
        {
            field = value;
            Version++;
        }
    }

    public ColorKey[] ColorKeys => [.. _colors];

    public AlphaKey[] AlphaKeys => [.. _alphas];

    /// <summary>The colour keys, without copying them.</summary>
    public ReadOnlySpan<ColorKey> Colors => _colors;

    /// <summary>Increases with every change, so that drawing code knows when to read it again.</summary>
    public int Version { get; private set; }

    /// <summary>Replaces all keys. Without colour keys it is white, without alpha keys opaque.</summary>
    public void SetKeys(ReadOnlySpan<ColorKey> colors, ReadOnlySpan<AlphaKey> alphas)
    {
        if (colors.Length > MostKeys || alphas.Length > MostKeys)
            throw new ArgumentException($"A gradient has at most {MostKeys} colour keys and as many alpha keys");
        if (colors.IsEmpty) colors = s_white;
        if (alphas.IsEmpty) alphas = s_opaque;
        Take(ref _colors, colors, static (a, b) => a.Time.CompareTo(b.Time));
        Take(ref _alphas, alphas, static (a, b) => a.Time.CompareTo(b.Time));
        Version++;
    }

    public Gradient Copy()
    {
        var copy = new Gradient { Mode = Mode };
        copy.SetKeys(_colors, _alphas);
        return copy;
    }

    /// <summary>A new gradient with other colours at the same places.</summary>
    public Gradient Map(Func<Color, Color> change)
    {
        var mapped = Copy();
        foreach (ref var key in mapped._colors.AsSpan()) key = key with { Color = change(key.Color) };
        return mapped;
    }

    public Color At(float time)
    {
        var i = _colors.Length - 1;
        while (i > 0 && _colors[i].Time > time) i--;
        var color = _colors[i].Color;
        if (Mode != GradientMode.Stepped && i < _colors.Length - 1 && time > _colors[i].Time)
        {
            var next = _colors[i + 1];
            var share = (time - _colors[i].Time) / (next.Time - _colors[i].Time);
            color = Mode == GradientMode.Perceptual ? MixEvenly(color, next.Color, share) : Color.Mix(color, next.Color, share);
        }
        return color with { A = AlphaAt(time) };
    }

    float AlphaAt(float time)
    {
        var i = _alphas.Length - 1;
        while (i > 0 && _alphas[i].Time > time) i--;
        var alpha = _alphas[i].Alpha;
        if (Mode == GradientMode.Stepped || i == _alphas.Length - 1 || time <= _alphas[i].Time) return alpha;
        var next = _alphas[i + 1];
        return alpha + (next.Alpha - alpha) * (time - _alphas[i].Time) / (next.Time - _alphas[i].Time);
    }

    // Mixing squares comes close to how the eye sees brightness, without the cost of a colour space.
    static Color MixEvenly(Color a, Color b, float t) => new(
        MathF.Sqrt(a.R * a.R * (1 - t) + b.R * b.R * t),
        MathF.Sqrt(a.G * a.G * (1 - t) + b.G * b.G * t),
        MathF.Sqrt(a.B * a.B * (1 - t) + b.B * b.B * t));

    static void Take<T>(ref T[] keys, ReadOnlySpan<T> given, Comparison<T> byTime)
    {
        if (keys.Length != given.Length) keys = new T[given.Length];
        given.CopyTo(keys);
        // There are few keys, nearly always sorted already. An insertion sort keeps the order of equal times.
        for (var i = 1; i < keys.Length; i++)
        {
            for (var j = i; j > 0 && byTime(keys[j - 1], keys[j]) > 0; j--) (keys[j - 1], keys[j]) = (keys[j], keys[j - 1]);
        }
    }
}
