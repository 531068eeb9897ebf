using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A component that fingers press. Of the topmost object under a finger and its ancestors, the nearest with such a component
/// is told; the same holds for the other handlers. In the user interface a handler makes its whole box touchable.
/// </summary>
public interface IPressHandler
{
    void Press(Pointer finger) { }

    /// <summary>The finger was lifted, or its press became somebody else's drag.</summary>
    void Release(Pointer finger) { }

    /// <summary>The finger that pressed it slid off.</summary>
    void Leave(Pointer finger) { }

    /// <summary>It came back.</summary>
    void Return(Pointer finger) { }
}

public interface IClickHandler
{
    /// <summary>
    /// How much it is what the screen is there for: Enter and Space click the weightiest that a finger could reach. 0: they never do.
    /// </summary>
    int Weight => 0;

    /// <summary>Pressed and lifted on the same object, without a drag.</summary>
    void Click(Pointer finger);
}

public interface IDragHandler
{
    /// <summary>Whether this drag is meant for it; else the next one above is asked.</summary>
    bool Wants(Pointer finger) => true;

    /// <summary>A finger went down on it or on something below it; it may or may not become a drag.</summary>
    void Touch(Pointer finger) { }

    void BeginDrag(Pointer finger) { }

    /// <summary>In every frame until the finger is lifted, also while it rests.</summary>
    void Drag(Pointer finger);

    void EndDrag(Pointer finger) { }
}

public interface IWheelHandler
{
    void Turn(Pointer mouse);
}

/// <summary>Lets touches through to what lies behind its object, and behind everything below that, at some points.</summary>
public interface ITouchFilter
{
    bool Takes(Vector2 pixel);
}
