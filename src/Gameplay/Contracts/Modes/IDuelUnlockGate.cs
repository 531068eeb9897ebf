/*
 * Answers through one read-only flag whether duels are unlocked.
 */
namespace Spindrift.Gameplay;

public interface IDuelUnlockGate
{
    bool IsUnlocked { get; }
}
