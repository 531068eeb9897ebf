using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// The sound card. It is opened beside the game when the first sound is wanted; on a machine without one the game plays silently.
/// </summary>
public sealed unsafe class DesktopSpeakers : ISpeakers, IDisposable
{
    const uint FloatBits = 32;

    /// <summary>How long the end of the game waits for a card that answers no more, or has not answered yet.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(0.5);

    // The card's thread calls back without saying for whom, and a process has one card.
    static Mixer? s_heard;

    readonly Mixer _mixer = new();
    AudioStream _stream;
    Task<bool>? _opening;

    bool IsSilent => _opening is { IsCompleted: true, Result: false };

    public int Play(Clip clip, float volume, float pitch, bool loop)
    {
        _opening ??= Task.Run(Open);
        return IsSilent ? -1 : _mixer.Play(clip, volume, pitch, loop);
    }

    public void Set(int voice, float volume, float pitch) => _mixer.Set(voice, volume, pitch);

    public void Pause(int voice, bool paused) => _mixer.Pause(voice, paused);

    public void Stop(int voice) => _mixer.Stop(voice);

    /// <summary>An open card wakes the processor some hundred times a second, also for silence.</summary>
    public void Rest(bool isResting) =>
        _opening = _opening?.ContinueWith(opening => opening.Result && (isResting ? LetGo() : Open()), TaskScheduler.Default);

    public void Dispose()
    {
        s_heard = null;
        var closing = _opening?.ContinueWith(
            static opening => { if (opening.Result) Raylib.CloseAudioDevice(); },
            TaskScheduler.Default);
        closing?.Wait(s_patience);
        _opening = Task.FromResult(false);
    }

    bool Open()
    {
        try
        {
            if (!OperatingSystem.IsLinux() || HasLinuxSound()) Raylib.InitAudioDevice();
            if (!Raylib.IsAudioDeviceReady())
            {
                Log.Info("No sound card was found: the game plays silently.");
                return false;
            }
            s_heard = _mixer;
            _stream = Raylib.LoadAudioStream(Mixer.Rate, FloatBits, Mixer.Channels);
            Raylib.SetAudioStreamCallback(_stream, &Fill);
            Raylib.PlayAudioStream(_stream);
            return true;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Warning($"Sound is off: {e.Message}");
            return false;
        }
    }

    bool LetGo()
    {
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        var sound = new Span<float>(buffer, (int)frames * Mixer.Channels);
        if (s_heard is { } mixer) mixer.Fill(sound);
        else sound.Clear();
    }

    /// <summary>
    /// Whether any of the system's sound libraries is there; without them the card below would be an imaginary one.
    /// The one that writes its complaints to the terminal is told to keep them to itself.
    /// </summary>
    static bool HasLinuxSound()
    {
        var found = NativeLibrary.TryLoad("libpulse.so.0", out _);
        if (!NativeLibrary.TryLoad("libasound.so.2", out var alsa)) return found;
        foreach (var setter in (string[])["snd_lib_error_set_handler", "snd_lib_log_set_handler"])
            if (NativeLibrary.TryGetExport(alsa, setter, out var set))
                ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, void>)set)(&Ignore);
        return true;
    }

    /// <summary>Called with a complaint and its details, all of which the caller cleans up.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }
}
