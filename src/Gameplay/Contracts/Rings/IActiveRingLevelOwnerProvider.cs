namespace Spindrift.Gameplay;

public interface IActiveRingLevelOwnerProvider
{
    /// <summary>The duel's level during a duel, otherwise the run controller.</summary>
    IRingLevelOwner? Current { get; }
}
