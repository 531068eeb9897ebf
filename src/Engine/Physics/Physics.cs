using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Circles that bounce off outlines. A step first moves every body, then reports the touches.
/// Listeners may switch off or destroy anything; what is off by then gets no report.
/// </summary>
public sealed class Physics
{
    readonly List<Collider> _colliders = [];
    readonly List<EdgeCollider> _outlines = [];
    readonly List<Body> _bodies = [];
    readonly List<(Collider, Collider)> _ignored = [];
    readonly Flight _flight;
    List<Touch> _touches = [], _touchesBefore = [];

    public Physics() => _flight = new Flight(this);

    public PhysicsSettings Settings { get; set; } = new(Gravity: 0, Bounciness: 1);

    internal List<EdgeCollider> Outlines => _outlines;

    /// <summary>Lets two colliders pass through each other.</summary>
    public void Ignore(Collider a, Collider b)
    {
        _ignored.RemoveAll(static pair => pair.Item1.IsDestroyed || pair.Item2.IsDestroyed);
        _ignored.Add((a, b));
    }

    internal bool IsIgnored(Collider? a, Collider b) => _ignored.Count > 0 && (_ignored.Contains((a!, b)) || _ignored.Contains((b, a!)));

    internal void Add(Collider collider)
    {
        _colliders.Add(collider);
        if (collider is EdgeCollider outline) _outlines.Add(outline);
    }

    internal void Remove(Collider collider)
    {
        _colliders.Remove(collider);
        if (collider is EdgeCollider outline) _outlines.Remove(outline);
    }

    internal void Add(Body body) => _bodies.Add(body);

    internal void Remove(Body body) => _bodies.Remove(body);

    /// <summary>Called by the running game once in each logic frame.</summary>
    public void Step(float seconds)
    {
        (_touches, _touchesBefore) = (_touchesBefore, _touches);
        _touches.Clear();
        foreach (var outline in _outlines) outline.Follow();
        foreach (var body in _bodies)
            if (body.Simulated) Move(body, seconds);
        for (var i = 0; i < _touches.Count; i++) Tell(_touches[i]);
    }

    /// <summary>Finds every collider that a camera sees at a pixel, each at its own depth, for a finger to press.</summary>
    public void At(Camera camera, Vector2 pixel, List<Collider> found)
    {
        foreach (var collider in _colliders)
        {
            if (!camera.Sees(collider.Object)) continue;
            var depth = collider.Object.World.M43 - camera.Object.World.M43;
            var point = camera.ScreenToWorld(new Vector3(pixel, depth));
            if (collider.Touches(point.AsVector2(), 0)) found.Add(collider);
        }
    }

    /// <summary>Stores the first touch of each pair in a step.</summary>
    internal void Note(Body body, in Contact contact)
    {
        if (!Contains(_touches, body, contact.Other)) _touches.Add(new Touch(body, contact));
    }

    void Move(Body body, float seconds)
    {
        var world = body.Object.WorldPosition;
        var radius = body.Shape is { IsOn: true } shape ? shape.WorldRadius : 0;
        var at = _flight.Run(body, world.AsVector2(), radius, seconds);
        body.Object.WorldPosition = new Vector3(at, world.Z);
        if (radius > 0) FindTriggers(body, at, radius);
    }

    void FindTriggers(Body body, Vector2 at, float radius)
    {
        foreach (var collider in _colliders)
        {
            if (collider.IsTrigger && collider != body.Shape && collider.Touches(at, radius) && !IsIgnored(body.Shape, collider))
                Note(body, new Contact(collider, at, default));
        }
    }

    void Tell(in Touch touch)
    {
        var (body, contact) = touch;
        if (!body.IsOn || !body.Simulated || !contact.Other.IsOn) return;
        var isNew = !Contains(_touchesBefore, body, contact.Other);
        if (contact.Other.IsTrigger)
        {
            if (isNew) contact.Object.Tell(body, static (ITriggered trigger, Body body) => trigger.TriggerEntered(body));
        }
        else if (isNew)
        {
            body.Object.Tell(contact, static (IContacts ear, Contact contact) => ear.ContactEntered(contact));
        }
        else
        {
            body.Object.Tell(contact, static (IContacts ear, Contact contact) => ear.ContactStays(contact));
        }
    }

    static bool Contains(List<Touch> touches, Body body, Collider other)
    {
        foreach (var touch in touches)
            if (touch.Body == body && touch.Contact.Other == other) return true;
        return false;
    }

    readonly record struct Touch(Body Body, Contact Contact);
}

/// <param name="Gravity">Downward acceleration in units per second squared.</param>
/// <param name="Bounciness">Share of the speed that is left after a bounce.</param>
public sealed record PhysicsSettings(float Gravity, float Bounciness);
