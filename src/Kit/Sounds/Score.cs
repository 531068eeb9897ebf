using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The description of a sound: its parts and when each begins, in seconds. <see cref="Render"/> turns it into a clip.</summary>
/// <param name="loudness">Loudness of its loudest moment to the ear, in decibels below full scale.</param>
/// <param name="room">Share of reverb.</param>
/// <param name="echo">Seconds that the reverb lasts.</param>
/// <param name="loops">Whether the rest at the end is continued at the beginning, so that it repeats without a seam.</param>
/// <param name="backwards">Whether it is played backwards.</param>
public sealed class Score(
    float seconds, float loudness, float room = 0.14f, float echo = 0.7f, bool loops = false, bool backwards = false,
    int rate = Clip.StandardRate)
    : IEnumerable<(float At, Part Part)>
{
    readonly List<(float At, Part Part)> _parts = [];

    internal float Seconds => seconds;

    public void Add(float at, Part part) => _parts.Add((at, part));

    public void Add(float at, IEnumerable<Part> chord)
    {
        foreach (var part in chord) Add(at, part);
    }

    public IEnumerator<(float At, Part Part)> GetEnumerator() => _parts.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Makes a clip, which is synthesised when it is first played.</summary>
    internal Clip Render(string name) => new(name, (int)(seconds * rate), Synthesise, channels: 2, rate);

    float[] Synthesise()
    {
        var length = (int)(seconds * rate);
        float[] left = new float[length], right = new float[length];
        var scratch = new float[_parts.Max(p => p.Part.Samples(rate))];
        foreach (var (at, part) in _parts)
        {
            var sound = scratch.AsSpan(0, part.Samples(rate));
            sound.Clear();
            part.Play(sound, rate);
            part.Shape(sound, rate);
            var (toRight, toLeft) = MathF.SinCos((part.Side + 1) * MathF.PI / 4);
            Lay(sound, (int)(at * rate), left, toLeft);
            Lay(sound, (int)(at * rate), right, toRight);
        }
        Echo(left, right);
        if (!loops) Finish(left, right);
        if (backwards)
        {
            Array.Reverse(left);
            Array.Reverse(right);
        }
        return Master.Balance(left, right, loudness, rate);
    }

    /// <summary>Adds a sound. What reaches beyond the end continues at the beginning of a loop and is lost otherwise.</summary>
    void Lay(ReadOnlySpan<float> sound, int at, float[] into, float volume)
    {
        while (sound.Length > 0 && at < into.Length)
        {
            var fits = Math.Min(sound.Length, into.Length - at);
            var target = into.AsSpan(at, fits);
            for (var i = 0; i < fits; i++) target[i] += sound[i] * volume;
            sound = sound[fits..];
            at = loops ? 0 : into.Length;
        }
    }

    void Echo(float[] left, float[] right)
    {
        var walls = new Room(echo, rate);
        // The reverb of a loop must already sound at its beginning, from the round before.
        var ringing = Math.Min(left.Length, (int)(2 * echo * rate));
        if (loops) walls.Fill(left[^ringing..], right[^ringing..], 0);
        walls.Fill(left, right, room);
    }

    /// <summary>Fades both ends to silence.</summary>
    static void Finish(float[] left, float[] right)
    {
        var tail = left.Length / 6;
        for (var i = 0; i < tail; i++)
        {
            var share = (float)i / tail;
            left[^(i + 1)] *= share * share;
            right[^(i + 1)] *= share * share;
        }
    }
}
