using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Holds a component of the scene by its interface.</summary>
public sealed class Sceneborne<T> where T : class
{
    public Component? component;

    public T? Value => component as T;

    public static implicit operator T?(Sceneborne<T> held) => held.Value;
}
