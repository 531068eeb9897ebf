/*
 * Holds a single read-only switch, which selects a compact start tutorial.
 */
namespace Spindrift.Gameplay;

public interface IStartTutorialSettings
{
    bool Compact { get; }
}
