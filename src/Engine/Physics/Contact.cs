using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A touch between a body and an outline: where, and the direction from the outline to the body.</summary>
public readonly record struct Contact(Collider Other, Vector2 Point, Vector2 Normal)
{
    public SceneObject Object => Other.Object;
}

/// <summary>Implemented by the components that hear of contacts, on the body's object.</summary>
public interface IContacts
{
    /// <summary>The body has bounced off something that it did not touch in the step before.</summary>
    void ContactEntered(in Contact contact);

    void ContactStays(in Contact contact);
}

/// <summary>Implemented by components on the object of a trigger.</summary>
public interface ITriggered
{
    void TriggerEntered(Body body);
}
