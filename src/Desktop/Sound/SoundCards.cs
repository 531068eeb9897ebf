using Spindrift.Engine;

namespace Spindrift.Desktop;

public static class SoundCards
{
    /// <summary>Opens the computer's sound card. Returns null if there is none.</summary>
    public static ISoundCard? Open(Mixer mixer)
    {
        try
        {
            return OperatingSystem.IsLinux() && PulseCard.Open(mixer) is { } card ? card : RaylibCard.Open(mixer);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Warning($"Sound is off: {e.Message}");
            return null;
        }
    }
}
