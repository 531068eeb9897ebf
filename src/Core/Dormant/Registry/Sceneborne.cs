using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>A component of the scene, held for its interface.</summary>
public sealed class Sceneborne<T> where T : class
{
    public Component? component;

    public T? Value => component as T;

    public static implicit operator T?(Sceneborne<T> held) => held.Value;
}
