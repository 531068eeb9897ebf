using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// Plays sound through the sound card. It is opened on another thread when the first sound is needed; without one the game is silent.
/// </summary>
public sealed unsafe class DesktopSpeakers : ISpeakers, IDisposable
{
    const uint FloatBits = 32;

    /// <summary>The longest time that the end of the program waits for a sound card that does not respond.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(0.5);

    // Static, because the sound card's callback has no argument to find the mixer by. A process has only one card.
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

    /// <summary>
    /// Stops or restarts the sound card. While it runs it wakes the processor about a hundred times per second, even in silence.
    /// </summary>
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
    /// Whether any of the system's sound libraries is installed. Without them the library would use a dummy device. The messages that one
    /// of them prints to the terminal are suppressed.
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

    /// <summary>Receives messages of the library and drops them. It declares no parameters because the caller cleans them up.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }
}
