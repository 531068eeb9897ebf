namespace Spindrift.Framework;

/// <summary>Provides the part of a view where effects start and end.</summary>
public interface ITransformProvider
{
    SceneObject Transform { get; }
}
