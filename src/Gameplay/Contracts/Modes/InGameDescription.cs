namespace Spindrift.Gameplay;

/// <summary>What a level model says about its authored content.</summary>
public sealed class InGameDescription
{
    /// <summary>0 for a level number without authored content.</summary>
    public int rings;
}
