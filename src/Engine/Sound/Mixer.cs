namespace Spindrift.Engine;

/// <summary>
/// Mixes the playing clips. A sound card calls it on a thread of its own. Changes of volume, pauses and
/// stops take a few milliseconds, and loud moments are compressed instead of cut, so nothing clicks.
/// </summary>
public sealed class Mixer(TimeProvider? time = null) : ISpeakers
{
    /// <summary>The most sounds at once. Beyond that, the oldest one is stopped.</summary>
    public const int MostVoices = 24;

    public const int Rate = Clip.StandardRate, Channels = 2;

    /// <summary>Size from which samples are compressed, and the size that they never exceed.</summary>
    const float Loud = 0.65f, Loudest = 0.85f;

    const float Ease = 1 / (0.005f * Rate);

    /// <summary>The delay after which a sound would do more harm than good.</summary>
    static readonly TimeSpan s_late = TimeSpan.FromSeconds(0.3);

    // Stopped voices need their place until they have faded out.
    readonly Voice[] _voices = new Voice[MostVoices + 8];
    readonly TimeProvider _time = time ?? TimeProvider.System;
    int _started;
    long _filled;

    struct Voice
    {
        internal int Id;
        internal long Begun;
        internal Clip? Clip;
        internal double Position;
        internal float Step, Volume, Gain;
        internal bool Loops, IsPaused, IsEnding;

        internal readonly float Target => IsPaused || IsEnding ? 0 : Volume;
    }

    /// <summary>Whether a loop is playing that can be heard.</summary>
    internal bool HasMusic
    {
        get
        {
            lock (_voices) return Array.Exists(_voices, static v => v is { Loops: true, Target: > 0 });
        }
    }

    public int Play(Clip clip, float volume, float pitch, bool loop)
    {
        if (clip.Length < 2) return -1;
        lock (_voices)
        {
            var now = DropLate();
            var free = MakeRoom();
            if (free < 0) return -1;
            _voices[free] = new Voice
            {
                Id = ++_started, Begun = now, Clip = clip, Step = StepOf(clip, pitch), Volume = volume, Gain = volume, Loops = loop,
            };
            return _started;
        }
    }

    public void Set(int voice, float volume, float pitch)
    {
        lock (_voices)
        {
            ref var v = ref Find(voice, out var found);
            if (!found) return;
            v.Volume = volume;
            v.Step = StepOf(v.Clip!, pitch);
        }
    }

    public void Pause(int voice, bool paused)
    {
        lock (_voices)
        {
            ref var v = ref Find(voice, out var found);
            if (!found) return;
            v.IsPaused = paused;
            v.Begun = _time.GetTimestamp();
        }
    }

    public void Stop(int voice)
    {
        lock (_voices)
        {
            ref var v = ref Find(voice, out var found);
            if (found) v.IsEnding = true;
        }
    }

    /// <summary>Writes the next stretch of sound, left and right in turn.</summary>
    public void Fill(Span<float> sound)
    {
        sound.Clear();
        lock (_voices)
        {
            var now = _filled = DropLate();
            foreach (ref var v in _voices.AsSpan())
            {
                if (v.Clip is null) continue;
                if (v.Clip.IsReady) Add(ref v, sound);
                else if (IsOver(v, now)) v = default;
            }
        }
        const float room = Loudest - Loud;
        foreach (ref var x in sound)
            if (MathF.Abs(x) is var size && size > Loud) x = MathF.CopySign(Loud + room * MathF.Tanh((size - Loud) / room), x);
    }

    /// <summary>
    /// Drops what a sound card that paused, or was not there, should have played meanwhile. It would otherwise begin with all of it at
    /// once.
    /// </summary>
    /// <returns>The current time.</returns>
    long DropLate()
    {
        var now = _time.GetTimestamp();
        if (_time.GetElapsedTime(_filled, now) <= s_late) return now;
        foreach (ref var v in _voices.AsSpan())
            if (IsOver(v, now)) v = default;
        return now;
    }

    /// <summary>Whether a voice that has not been heard for some time need not be heard any more.</summary>
    bool IsOver(in Voice v, long now) =>
        v.IsEnding || v is { Loops: false, IsPaused: false } && _time.GetElapsedTime(v.Begun, now) > s_late;

    static void Add(ref Voice v, Span<float> sound)
    {
        var samples = v.Clip!.Samples;
        int channels = v.Clip.Channels, right = channels - 1, length = v.Clip.Length;
        var (position, gain, target) = (v.Position, v.Gain, v.Target);
        for (var i = 0; i < sound.Length; i += Channels)
        {
            gain += Math.Clamp(target - gain, -Ease, Ease);
            if (gain == 0 && target == 0 && (v.IsPaused || v.IsEnding)) break;
            var at = (int)position;
            var next = at + 1 < length ? at + 1 : v.Loops ? 0 : at;
            var share = (float)(position - at);
            at *= channels;
            next *= channels;
            sound[i] += gain * (samples[at] + (samples[next] - samples[at]) * share);
            sound[i + 1] += gain * (samples[at + right] + (samples[next + right] - samples[at + right]) * share);
            position += v.Step;
            if (position < length) continue;
            if (!v.Loops)
            {
                v = default;
                return;
            }
            position %= length;
        }
        (v.Position, v.Gain) = (position, gain);
        if (v.IsEnding && gain == 0) v = default;
    }

    static float StepOf(Clip clip, float pitch) => Math.Clamp(pitch, 0.05f, 8) * clip.Rate / Rate;

    int MakeRoom()
    {
        int free = -1, sounding = 0, first = -1;
        for (var i = 0; i < _voices.Length; i++)
        {
            ref readonly var v = ref _voices[i];
            if (v.Clip is null) free = i;
            else if (!v.IsEnding)
            {
                sounding++;
                if (!v.Loops && (first < 0 || v.Id < _voices[first].Id)) first = i;
            }
        }
        if (sounding >= MostVoices)
        {
            if (first < 0) return -1;
            _voices[first].IsEnding = true;
        }
        return free;
    }

    ref Voice Find(int id, out bool found)
    {
        for (var i = 0; i < _voices.Length; i++)
        {
            if (_voices[i].Id != id || _voices[i].Clip is null || _voices[i].IsEnding) continue;
            found = true;
            return ref _voices[i];
        }
        found = false;
        return ref _voices[0];
    }
}
