using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Gives elements of one type the state that a text says.</summary>
public interface IInternalStateElementProvider
{
    void Apply(EngineObject component, string state);
}
