using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>The sound card as Raylib opens it, which follows the system to another card by itself where it can.</summary>
sealed unsafe class RaylibCard : ISoundCard
{
    const uint FloatBits = 32;

    /// <summary>What Raylib leaves of a sound that plays in the middle.</summary>
    const float Middle = 0.6875f;

    /// <summary>Milliseconds without a call after which the card counts as lost.</summary>
    const long Silence = 5000;

    // Static, because the sound card's callback has no argument to find the mixer by. A process has only one card.
    static Mixer? s_heard;
    static long s_filled;

    readonly AudioStream _stream;
    bool _isLost;

    RaylibCard()
    {
        _stream = Raylib.LoadAudioStream(Mixer.Rate, FloatBits, Mixer.Channels);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.SetAudioStreamVolume(_stream, 1 / Middle);
        Raylib.PlayAudioStream(_stream);
    }

    /// <summary>Always true: Raylib cannot close a card that has gone away, and so cannot open it again.</summary>
    public bool IsThere()
    {
        if (!_isLost && Environment.TickCount64 - Volatile.Read(ref s_filled) > Silence)
        {
            _isLost = true;
            Log.Info("The sound card has stopped. If it does not continue by itself, the game is silent until its next start.");
        }
        return true;
    }

    public void Dispose()
    {
        s_heard = null;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    internal static RaylibCard? Open(Mixer mixer)
    {
        if (OperatingSystem.IsLinux() && !HasLinuxSound()) return null;
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return null;
        (s_heard, s_filled) = (mixer, Environment.TickCount64);
        return new RaylibCard();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        Volatile.Write(ref s_filled, Environment.TickCount64);
        var sound = new Span<float>(buffer, (int)frames * Mixer.Channels);
        if (s_heard is { } mixer) mixer.Fill(sound);
        else sound.Clear();
    }

    /// <summary>
    /// Whether the system's sound library is installed. Without it Raylib would use a dummy device. The messages that the library prints to
    /// the terminal are suppressed.
    /// </summary>
    static bool HasLinuxSound()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out var alsa)) return false;
        foreach (var setter in (string[])["snd_lib_error_set_handler", "snd_lib_log_set_handler"])
            if (NativeLibrary.TryGetExport(alsa, setter, out var set))
                ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, void>)set)(&Ignore);
        return true;
    }

    /// <summary>Receives messages of the library and drops them. It declares no parameters because the caller cleans them up.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }
}
