namespace Spindrift.Framework;

/// <summary>Marks a service that comes and goes with its scene, so that the <see cref="Resolver"/> asks <see cref="S"/> for it.</summary>
public interface ISceneComponent;
