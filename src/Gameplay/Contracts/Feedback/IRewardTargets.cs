using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The places where flying rewards land: counters and slots.</summary>
public interface IRewardTargets
{
    /// <summary>Makes rewards of this name land on the object, in place of an earlier one. An empty name takes the object out.</summary>
    void Enter(SceneObject target, string name);

    /// <summary>The amount that the counters of a currency show while they wait for a flight; null when they don't wait.</summary>
    long? FrozenAmount(string code);
}
