namespace Spindrift.Framework;

/// <summary>Marks a service that exists as long as its scene. The <see cref="Resolver"/> looks for it in <see cref="S"/>.</summary>
public interface ISceneComponent;
