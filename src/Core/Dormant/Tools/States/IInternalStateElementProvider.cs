using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Applies states, stored as text, to elements of one type.</summary>
public interface IInternalStateElementProvider
{
    void Apply(EngineObject component, string state);
}
