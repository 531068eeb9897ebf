namespace Spindrift.Engine;

/// <summary>Rewrites the triangles of everything drawn on its object, every frame. An object has at most one.</summary>
public abstract class MeshEffect : Component, ITriangleFilter
{
    /// <summary>
    /// Called before the triangles of each drawable. <see cref="Painter.Place"/> maps the object's coordinates to their pixels.
    /// </summary>
    public virtual void Prepare(Painter painter) { }

    public abstract void Rewrite(Painter painter, in Vertex a, in Vertex b, in Vertex c);
}

interface ITriangleFilter
{
    /// <summary>Replaces one triangle: draws what should stand in its place with Painter.Triangle.</summary>
    void Rewrite(Painter painter, in Vertex a, in Vertex b, in Vertex c);
}
