using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A finger, or the mouse, from the moment it goes down until it is lifted. Places are in pixels from the lower left corner.</summary>
public sealed class Pointer
{
    internal Pointer(int finger) => Finger = finger;

    public int Finger { get; }

    public Vector2 At { get; internal set; }

    /// <summary>Where the finger went down.</summary>
    public Vector2 Start { get; internal set; }

    /// <summary>How far the finger moved since the last frame.</summary>
    public Vector2 Moved { get; internal set; }

    /// <summary>Wheel steps of this frame.</summary>
    public float Wheel { get; internal set; }

    public bool IsDragging => Dragged != null;

    /// <summary>The topmost object under the finger.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>
    /// Whether lifting the finger counts as a click. Set it to false when the press was used for something else, such as stopping a list.
    /// </summary>
    public bool MayClick { get; set; }

    internal SceneObject? Pressed, Clicked, Dragged;
    internal bool IsOver, IsSeen;

    /// <summary>It went down there, has not slid off, and drags nothing else.</summary>
    internal bool Holds(SceneObject o) => IsOver && (Pressed == o || Clicked == o) && (Dragged is null || Dragged == o);
}
