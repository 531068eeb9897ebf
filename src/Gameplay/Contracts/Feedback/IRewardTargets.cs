using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>How counters and slots take part in the flights of rewards.</summary>
public interface IRewardTargets
{
    /// <summary>From now on what flies under this name lands on the object, in place of what did before. Empty for nothing.</summary>
    void Enter(SceneObject target, string name);

    /// <summary>The amount at which the counters of a currency stand while they wait for a flight; null when they do not wait.</summary>
    long? FrozenAmount(string code);
}
