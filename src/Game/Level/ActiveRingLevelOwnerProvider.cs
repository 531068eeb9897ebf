namespace Spindrift.Level;

/// <summary>Provides the owner of the level being played: the duel if there is one, or else the level manager.</summary>
public sealed class ActiveRingLevelOwnerProvider : IActiveRingLevelOwnerProvider
{
    public IRingLevelOwner? duelOwner;

    public IRingLevelOwner? Current => duelOwner.Live() ?? LevelManager.Instance;
}
