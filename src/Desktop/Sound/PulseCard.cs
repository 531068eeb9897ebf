using System.Runtime.InteropServices;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// The sound card behind the sound server of most Linux desktops, PulseAudio or PipeWire. Raylib could play through it as well, but would
/// hang when the server restarts, and would name neither the game nor itself in the system's mixer.
/// </summary>
sealed unsafe partial class PulseCard : ISoundCard
{
    const string Library = "libpulse-simple.so.0", Name = "Spindrift";

    const int Playback = 1, FloatSamples = 5;

    /// <summary>Frames that are mixed at a time: ten milliseconds.</summary>
    const int Block = Mixer.Rate / 100;

    /// <summary>The server keeps this many blocks ahead. With a third of it there are gaps as soon as the computer is busy.</summary>
    const int BlocksAhead = 6;

    readonly nint _stream;
    readonly Mixer _mixer;
    volatile bool _isClosing, _isGone;

    PulseCard(nint stream, Mixer mixer)
    {
        (_stream, _mixer) = (stream, mixer);
        new Thread(Play) { Name = "Sound", IsBackground = true }.Start();
    }

    public bool IsThere() => !_isGone;

    /// <summary>Ends the sound after the current block. If the server has paused the card, that is when the card continues.</summary>
    public void Dispose() => _isClosing = true;

    internal static PulseCard? Open(Mixer mixer)
    {
        if (!NativeLibrary.TryLoad(Library, out _)) return null;
        var format = new Format { Samples = FloatSamples, Rate = Mixer.Rate, Channels = Mixer.Channels };
        // The variable PULSE_LATENCY_MSEC takes precedence over this.
        var buffer = new Buffer
        {
            Most = uint.MaxValue, Ahead = BlocksAhead * Block * Mixer.Channels * sizeof(float), BeforeStart = uint.MaxValue,
            LeastRequest = uint.MaxValue, Recorded = uint.MaxValue,
        };
        var stream = Connect(0, Name, Playback, 0, Name, in format, 0, in buffer, out _);
        return stream == 0 ? null : new PulseCard(stream, mixer);
    }

    void Play()
    {
        var sound = new float[Block * Mixer.Channels];
        fixed (float* start = sound)
        {
            while (!_isClosing && !_isGone)
            {
                _mixer.Fill(sound);
                _isGone = Write(_stream, start, (nuint)(sound.Length * sizeof(float)), out _) < 0;
            }
        }
        Free(_stream);
    }

    [LibraryImport(Library, EntryPoint = "pa_simple_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Connect(nint server, string application, int direction, nint device, string stream, in Format format,
        nint channels, in Buffer buffer, out int error);

    [LibraryImport(Library, EntryPoint = "pa_simple_write")]
    private static partial int Write(nint stream, void* data, nuint bytes, out int error);

    [LibraryImport(Library, EntryPoint = "pa_simple_free")]
    private static partial void Free(nint stream);

    struct Format
    {
        internal int Samples;
        internal uint Rate;
        internal byte Channels;
    }

    /// <summary>Sizes in bytes; the greatest number leaves the choice to the server.</summary>
    struct Buffer
    {
        internal uint Most, Ahead, BeforeStart, LeastRequest, Recorded;
    }
}
