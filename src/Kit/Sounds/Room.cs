using System.Runtime.Intrinsics;

namespace Spindrift.Kit;

/// <summary>The reverb of all sounds: eight echoes that feed each other and lose brightness on the way.</summary>
sealed class Room
{
    const int Lines = 8;

    // Lengths in seconds without common divisors, so that no echoes coincide.
    static readonly float[] s_lengths = [0.0131f, 0.0167f, 0.0199f, 0.0233f, 0.0277f, 0.0313f, 0.0359f, 0.0409f];

    static readonly Vector256<float>
        s_first = Vector256.Create(1f, -1, 1, -1, 1, -1, 1, -1), s_second = Vector256.Create(1f, 1, -1, -1, 1, 1, -1, -1),
        s_third = Vector256.Create(1f, 1, 1, 1, -1, -1, -1, -1),
        s_left = Vector256.Create(1f, 0, -1, 0, 1, 0, -1, 0), s_right = Vector256.Create(0f, 1, 0, -1, 0, 1, 0, -1);

    readonly float[][] _lines = new float[Lines][];
    readonly int[] _at = new int[Lines];
    readonly Vector256<float> _keeps;
    readonly float _damping, _deep;
    float _deepLeft, _deepRight;
    Vector256<float> _dark;

    internal Room(float seconds, int rate)
    {
        _damping = MathF.Exp(-MathF.Tau * 3800 / rate);
        _deep = 1 - MathF.Exp(-MathF.Tau * 260 / rate);
        Span<float> keeps = stackalloc float[Lines];
        // A long reverb needs long echoes, or it hums.
        var size = MathF.Max(1, 0.8f * seconds);
        for (var i = 0; i < Lines; i++)
        {
            _lines[i] = new float[(int)(s_lengths[i] * size * rate) | 1];
            keeps[i] = MathF.Pow(0.001f, s_lengths[i] * size / seconds);
        }
        _keeps = Vector256.Create<float>(keeps);
    }

    /// <summary>Adds the reverb to both sides.</summary>
    internal void Fill(Span<float> left, Span<float> right, float share)
    {
        Span<float> echoes = stackalloc float[Lines];
        for (var i = 0; i < left.Length; i++)
        {
            for (var k = 0; k < Lines; k++) echoes[k] = _lines[k][_at[k]];
            var heard = Vector256.Create<float>(echoes);
            _dark = heard + (_dark - heard) * _damping;
            heard = _dark * _keeps;
            // Low notes get no reverb, since small rooms boom.
            float l = left[i] - _deepLeft, r = right[i] - _deepRight;
            _deepLeft += l * _deep;
            _deepRight += r * _deep;
            left[i] += share * Vector256.Sum(heard * s_left);
            right[i] += share * Vector256.Sum(heard * s_right);
            var next = Scatter(heard) + Vector256.Create(l, r, l, r, l, r, l, r);
            next.CopyTo(echoes);
            for (var k = 0; k < Lines; k++)
            {
                _lines[k][_at[k]] = echoes[k];
                if (++_at[k] == _lines[k].Length) _at[k] = 0;
            }
        }
    }

    /// <summary>Mixes the echoes so that each gets a share of all others. The total energy stays the same.</summary>
    static Vector256<float> Scatter(Vector256<float> x)
    {
        x = x * s_first + Vector256.Shuffle(x, Vector256.Create(1, 0, 3, 2, 5, 4, 7, 6));
        x = x * s_second + Vector256.Shuffle(x, Vector256.Create(2, 3, 0, 1, 6, 7, 4, 5));
        x = x * s_third + Vector256.Shuffle(x, Vector256.Create(4, 5, 6, 7, 0, 1, 2, 3));
        return x * 0.35355339f;
    }
}
