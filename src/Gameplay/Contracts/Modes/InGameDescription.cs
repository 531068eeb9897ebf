namespace Spindrift.Gameplay;

/// <summary>Describes the authored content of a level.</summary>
public sealed class InGameDescription
{
    /// <summary>The number of rings; 0 for a level without authored content.</summary>
    public int rings;
}
