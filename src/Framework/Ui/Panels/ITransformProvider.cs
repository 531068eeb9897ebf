namespace Spindrift.Framework;

/// <summary>Names the part of a view where effects begin and end.</summary>
public interface ITransformProvider
{
    SceneObject Transform { get; }
}
