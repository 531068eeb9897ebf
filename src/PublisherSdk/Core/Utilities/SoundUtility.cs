namespace Spindrift.PublisherSdk;

/// <summary>The volume of the system itself. A desktop does not tell it, so it counts as fully on.</summary>
public static class SoundUtility
{
    public static bool IsMuted => false;

    public static float Volume => 1;
}
