namespace Spindrift.PublisherSdk;

/// <summary>The system's volume. A desktop does not report it, so it counts as full.</summary>
public static class SoundUtility
{
    public static bool IsMuted => false;

    public static float Volume => 1;
}
