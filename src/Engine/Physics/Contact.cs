using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A touch between a body and an outline: the point, and the direction from the outline to the body.</summary>
public readonly record struct Contact(Collider Other, Vector2 Point, Vector2 Normal)
{
    public SceneObject Object => Other.Object;
}

/// <summary>Receives the contacts of a body. For components on the body's object.</summary>
public interface IContacts
{
    /// <summary>Called when the body has bounced off something that it did not touch in the step before.</summary>
    void ContactEntered(in Contact contact);

    void ContactStays(in Contact contact);
}

/// <summary>Receives bodies that enter a trigger. For components on the trigger's object.</summary>
public interface ITriggered
{
    void TriggerEntered(Body body);
}
