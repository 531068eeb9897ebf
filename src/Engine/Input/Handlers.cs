using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A component that can be pressed. A touch goes to the nearest such component on the topmost object under the finger or on
/// its ancestors; the same holds for the other handlers. In the user interface a handler makes its whole box touchable.
/// </summary>
public interface IPressHandler
{
    void Press(Pointer finger) { }

    /// <summary>The finger was lifted, or its press became another object's drag.</summary>
    void Release(Pointer finger) { }

    /// <summary>The finger slid off while pressing.</summary>
    void Leave(Pointer finger) { }

    /// <summary>The finger slid back on while still pressing.</summary>
    void Return(Pointer finger) { }
}

public interface IClickHandler
{
    /// <summary>
    /// How much it is what the screen is there for: Enter and Space click the weightiest that a finger could reach. 0: they never do.
    /// </summary>
    int Weight => 0;

    /// <summary>The finger was pressed and lifted on the same object, without a drag.</summary>
    void Click(Pointer finger);
}

public interface IDragHandler
{
    /// <summary>Whether it takes this drag; if not, the next handler above is asked.</summary>
    bool Wants(Pointer finger) => true;

    /// <summary>A finger went down on the object or on something below it. It may or may not become a drag.</summary>
    void Touch(Pointer finger) { }

    void BeginDrag(Pointer finger) { }

    /// <summary>Called in every frame of a drag until the finger is lifted, also while the finger rests.</summary>
    void Drag(Pointer finger);

    void EndDrag(Pointer finger) { }
}

public interface IWheelHandler
{
    void Turn(Pointer mouse);
}

/// <summary>Lets touches at some points through its object, and everything below that, to what lies behind.</summary>
public interface ITouchFilter
{
    bool Takes(Vector2 pixel);
}
