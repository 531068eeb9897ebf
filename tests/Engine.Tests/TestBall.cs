/*
 * Gives physics tests a ball that builds its own scene object, with collider, body and itself as
 * components. Contacts are counted as they are reported, and a test reads the counts or hooks into
 * Heard.
 */
using System.Numerics;

namespace Spindrift.Tests;

/// <summary>A ball as the game has it, which counts what it touches.</summary>
public sealed class TestBall : Component, IContacts
{
    public const float Radius = 0.36f;

    public int Entered, Stayed;
    public Contact Last;
    public Action? Heard;

    /// <summary>
    /// The angle way is in radians. The collider radius is divided by the object's scale: 1.125
    /// times 0.32 gives 0.36.
    /// </summary>
    public TestBall(float speed = 0, float way = 0, float gravity = 0)
    {
        Body = new Body { GravityScale = gravity, Velocity = speed * new Vector2(MathF.Cos(way), MathF.Sin(way)) };
        _ = new SceneObject("Ball", tag: "Player", scale: 0.32f) { new CircleCollider { Radius = Radius / 0.32f }, Body, this };
    }

    public Body Body { get; }

    public Vector2 At
    {
        get => new(Object.Position.X, Object.Position.Y);
        set => Object.Position = new Vector3(value, 0);
    }

    public void ContactEntered(in Contact contact)
    {
        Entered++;
        Last = contact;
        Heard?.Invoke();
    }

    public void ContactStays(in Contact contact) => Stayed++;
}
