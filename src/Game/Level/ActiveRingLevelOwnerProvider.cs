namespace Spindrift.Level;

/// <summary>Who runs the level that is played: a duel's level as long as there is one.</summary>
public sealed class ActiveRingLevelOwnerProvider : IActiveRingLevelOwnerProvider
{
    public IRingLevelOwner? duelOwner;

    public IRingLevelOwner? Current => duelOwner.Live() ?? LevelManager.Instance;
}
