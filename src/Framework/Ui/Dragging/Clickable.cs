using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Tells when a finger goes down on its object and when that is over.</summary>
public abstract class Clickable : Component, IPressHandler
{
    public event Action? ClickStarted, ClickEnded;

    /// <summary>For its listeners to ask: presses are told either way.</summary>
    public bool CanClick { get; private set; }

    public void SetClickAbility(bool flag) => CanClick = flag;

    protected virtual void StartClick(Pointer finger) => Events.Tell(ClickStarted);

    protected virtual void EndClick(Pointer finger) => Events.Tell(ClickEnded);

    /// <summary>A step of a drag: no further than the speed allows in this frame.</summary>
    protected static void MoveTowards(SceneObject o, Vector2 target, float speed)
    {
        var way = target - o.WorldPosition.AsVector2();
        var reach = speed * Time.Delta;
        o.WorldPosition += new Vector3(way.Length() <= reach ? way : Vector2.Normalize(way) * reach, 0);
    }

    void IPressHandler.Press(Pointer finger) => StartClick(finger);

    void IPressHandler.Release(Pointer finger) => EndClick(finger);
}

/// <summary>In the world, where it needs a collider.</summary>
public class ClickableObject : Clickable;

/// <summary>On a canvas.</summary>
public class ClickableUIObject : Clickable
{
    /// <summary>Pixels of the unit that speeds and distances are given in: a hundred of the canvas, as sprites have it.</summary>
    public static float WorldUnit => 100 * Screen.Scale;
}
