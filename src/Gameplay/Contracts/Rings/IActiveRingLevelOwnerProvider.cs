namespace Spindrift.Gameplay;

public interface IActiveRingLevelOwnerProvider
{
    /// <summary>The duel's level while a duel runs, else the run controller.</summary>
    IRingLevelOwner? Current { get; }
}
