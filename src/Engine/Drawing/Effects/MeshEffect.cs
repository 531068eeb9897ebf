namespace Spindrift.Engine;

/// <summary>Rewrites the triangles of whatever is drawn on its object, every frame. An object has one at most.</summary>
public abstract class MeshEffect : Component, ITriangleFilter
{
    /// <summary>Before the triangles of a drawable; <see cref="Painter.Place"/> leads from the object to their pixels.</summary>
    public virtual void Prepare(Painter painter) { }

    public abstract void Rewrite(Painter painter, in Vertex a, in Vertex b, in Vertex c);
}

interface ITriangleFilter
{
    /// <summary>Draws what is to stand in the place of one triangle, with <see cref="Painter.Triangle"/>.</summary>
    void Rewrite(Painter painter, in Vertex a, in Vertex b, in Vertex c);
}
